using Player = ZorvanSDK.Audio.AudioManager;

namespace TMatch;

public enum AudioType { MUSIC, SOUND }

/// <summary>Plays the sounds of buttons and windows. The player's switches are those of the whole program.</summary>
public sealed class AudioManager : Singleton<AudioManager>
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

    /// <summary>The clip of a name, or null.</summary>
    public SoundClip? LoadAudio(AudioType type, string name) =>
        ResourcesManager.Instance.LoadResource<SoundClip>(PathManager.AudioPath(type == AudioType.MUSIC ? "BGM" : "Sound", name));

    public void PlayMusic(string name, bool loop = true, float volume = 1)
    {
        if (LoadAudio(AudioType.MUSIC, name) is { } clip)
            Player.PlayMusic(clip, volume, loop, persist: true);
    }

    /// <summary>Answers the sound's id, or -1 without one.</summary>
    public int PlaySound(string name, bool loop = false) => LoadAudio(AudioType.SOUND, name) is { } clip ? Player.PlaySound(clip, loop: loop) : -1;

    public void PlayBtnTap() => PlaySound("sfx_ui_btn_tap");
}
