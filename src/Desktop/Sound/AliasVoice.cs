using System.Diagnostics;
using Raylib_cs;

namespace Willowmend.Desktop.Sound;

/// <summary>One playing of an unpacked clip, which it shares with all others.</summary>
sealed class AliasVoice : ISoundVoice
{
    /// <summary>A device that takes so much longer than the clip has stopped.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(1);

    readonly Raylib_cs.Sound original, alias;
    readonly TimeSpan longest;
    long begun = Stopwatch.GetTimestamp();
    bool isPaused, isFree;

    /// <param name="seconds">How long the sound is at its own speed. None is played slower.</param>
    public AliasVoice(Raylib_cs.Sound sound, float seconds, float volume, float pitch)
    {
        (original, longest) = (sound, TimeSpan.FromSeconds(seconds) + patience);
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
        (isPaused, begun) = (paused, Stopwatch.GetTimestamp());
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

    /// <summary>
    /// Gives the alias back once it has been heard, and tells whether it did; also when it should have been long ago, or all that a
    /// stopped device did not play would come at once when it goes on.
    /// </summary>
    public bool FreeIfOver()
    {
        if (isPaused || Raylib.IsSoundPlaying(alias) && Stopwatch.GetElapsedTime(begun) < longest)
            return false;
        isFree = true;
        Raylib.UnloadSoundAlias(alias);
        return true;
    }
}
