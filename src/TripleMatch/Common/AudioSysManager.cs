using Player = ZorvanSDK.Audio.AudioManager;

namespace TMatch;

/// <summary>Plays the sounds and tunes that lie in this game's own folder, by their names.</summary>
public sealed class AudioSysManager : Singleton<AudioSysManager>
{
    public void PlaySound(string name)
    {
        if (Load(name) is { } clip)
            Player.PlaySound(clip);
    }

    public void PlayMusic(string name)
    {
        if (Load(name) is { } clip)
            Player.PlayMusic(clip, loop: true);
    }

    static SoundClip? Load(string name) => name == "" ? null : ResourcesManager.Instance.LoadResource<SoundClip>($"TMatch/Prefabs/{name}");
}
