using Player = ZorvanSDK.Audio.AudioManager;

namespace Quelmar;

public enum AudioType { MUSIC, SOUND }

/// <summary>Plays music and sounds by their names or by their numbers in the sound table. Nothing here ever throws.</summary>
public class AudioManager : Manager<AudioManager>
{
    public bool MusicClose
    {
        get => Player.MusicClose;
        set => Player.MusicClose = value;
    }

    public bool SoundClose
    {
        get => Player.SoundClose;
        set => Player.SoundClose = value;
    }

    /// <summary>The clip of a name, or null. A name such as "ui/click" brings its own folder.</summary>
    public SoundClip? LoadAudio(AudioType type, string audioName) =>
        ResourcesManager.Instance.LoadResource<SoundClip>(PathManager.AudioPath(type == AudioType.MUSIC ? "BGM" : "Sounds", audioName));

    /// <summary>Loads the tune of a number beside the frame and hands it over, or null.</summary>
    public void LoadMusicLater(int musicId, Action<SoundClip?> onLoaded)
    {
        if (NameOf(musicId) is { } name)
            ResourcesManager.Instance.LoadResourceAsync(PathManager.AudioPath("BGM", name), onLoaded);
        else
            onLoaded(null);
    }

    /// <summary>Starts a tune that outlives the scene. Answers its length in seconds, or -1 without one.</summary>
    public float PlayMusic(string musicName, bool loop)
    {
        if (LoadAudio(AudioType.MUSIC, musicName) is not { } clip)
            return -1;
        Player.PlayMusic(clip, loop: loop, persist: true);
        return clip.Seconds;
    }

    /// <summary>Plays a sound. Answers its length in seconds, or -1 without one or while sounds are off.</summary>
    public float PlaySound(string soundName, bool loop) =>
        LoadAudio(AudioType.SOUND, soundName) is { } clip && Player.PlaySound(clip, loop: loop) >= 0 ? clip.Seconds : -1;

    /// <summary>Starts the tune of a number. Answers its length in seconds, or -1 without one.</summary>
    public float PlayMusic(int musicId, bool loop) => NameOf(musicId) is { } name ? PlayMusic(name, loop) : -1;

    /// <summary>Plays a sound of the table. Answers its length in seconds, or -1 without one or while sounds are off.</summary>
    public float PlaySound(SoundId sound, bool loop = false) => NameOf((int)sound) is { } name ? PlaySound(name, loop) : -1;

    /// <summary>Plays a sound at a volume. Answers its id, or -1.</summary>
    public int PlaySound(string soundName, float volume = 1) =>
        LoadAudio(AudioType.SOUND, soundName) is { } clip ? Player.PlaySound(clip, volume) : -1;

    public void StopSoundById(int id) => Player.StopSoundById(id);
    public void StopAllMusic() => Player.StopAllMusic();
    public void StopAllSound() => Player.StopAllSounds();
    public void PauseAllMusic() => Player.PauseAllMusic();
    public void ResumeAllMusic() => Player.ResumeAllMusic();
    public void SetMusicEnable(bool enable) => Player.globalMusicVolume = enable ? 1 : 0;
    public void SetSoundEnable(bool enable) => Player.globalSoundsVolume = enable ? 1 : 0;

    static string? NameOf(int id)
    {
        var name = GlobalConfigManager.Instance.GetSoundName(id);
        if (name != "")
            return name;
        Log.Error($"The sound table has no number {id}.");
        return null;
    }
}
