namespace ZorvanSDK.Audio;

/// <summary>This part treats music and sounds alike, and finds what plays by its clip.</summary>
public partial class AudioManager
{
    /// <param name="fadeOutSeconds">For the music; each tune's own time unless it is given.</param>
    public static void StopAll(float fadeOutSeconds = -1)
    {
        StopAllMusic(fadeOutSeconds);
        StopAllSounds();
    }

    public static void PauseAll()
    {
        PauseAllMusic();
        PauseAllSounds();
    }

    public static void ResumeAll()
    {
        ResumeAllMusic();
        ResumeAllSounds();
    }

    public static Audio? GetMusicAudio(SoundClip clip) => Find(Audio.AudioType.Music, clip);
    public static Audio? GetSoundAudio(SoundClip clip) => Find(Audio.AudioType.Sound, clip);
    public static Audio? GetAudio(SoundClip clip) => GetMusicAudio(clip) ?? GetSoundAudio(clip);

    static Audio? Find(Audio.AudioType type, SoundClip clip) => Instance.tracks.Find(track => track.audioType == type && track.clip == clip);
}
