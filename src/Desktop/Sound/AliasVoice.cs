using Raylib_cs;

namespace Willowmend.Desktop.Sound;

/// <summary>One playing of an unpacked clip, which it shares with all others.</summary>
sealed class AliasVoice : ISoundVoice
{
    readonly Raylib_cs.Sound original, alias;
    bool isPaused, isFree;

    public AliasVoice(Raylib_cs.Sound sound, float volume, float pitch)
    {
        original = sound;
        alias = Raylib.LoadSoundAlias(sound);
        Set(volume, pitch);
        Raylib.PlaySound(alias);
    }

    public void Set(float volume, float pitch)
    {
        if (isFree)
            return;
        Raylib.SetSoundVolume(alias, volume);
        Raylib.SetSoundPitch(alias, pitch);
    }

    public void Pause(bool paused)
    {
        if (isFree || isPaused == paused)
            return;
        isPaused = paused;
        if (paused)
            Raylib.PauseSound(alias);
        else
            Raylib.ResumeSound(alias);
    }

    public void Stop()
    {
        if (isFree)
            return;
        isPaused = false;
        Raylib.StopSound(alias);
    }

    /// <summary>Whether it needs the samples of this sound, which may be paused for long.</summary>
    public unsafe bool Plays(Raylib_cs.Sound sound) => original.Stream.Buffer == sound.Stream.Buffer;

    /// <summary>Gives the alias back once it has been heard, and tells whether it did.</summary>
    public bool FreeIfOver()
    {
        if (isPaused || Raylib.IsSoundPlaying(alias))
            return false;
        isFree = true;
        Raylib.UnloadSoundAlias(alias);
        return true;
    }
}
