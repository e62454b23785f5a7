namespace ZorvanSDK.Audio;

/// <summary>Plays all music and sounds of the game and knows the player's two switches. Music and sounds share one row of ids.</summary>
public partial class AudioManager : Manager<AudioManager>
{
    /// <summary>The world's camera hears what lies in its middle in full, and nothing from two screens away.</summary>
    const float Near = 10, Far = 30;

    readonly List<Audio> tracks = [];
    int audioCounter;
    bool musicClose;
    bool soundClose;

    /// <summary>Something else is heard, such as a film.</summary>
    bool isMusicPaused;

    /// <summary>Music is off: what plays is paused, and new music waits.</summary>
    public static bool MusicClose
    {
        get => Instance.musicClose;
        set
        {
            Instance.musicClose = value;
            SettleMusic();
        }
    }

    /// <summary>Sounds are off: what plays is stopped, and new sounds are refused.</summary>
    public static bool SoundClose
    {
        get => Instance.soundClose;
        set
        {
            Instance.soundClose = value;
            if (value)
                StopAllSounds();
        }
    }

    static Mixer Mixer => Runtime.Current.Mixer;
    static bool IsMusicSilent => MusicClose || Instance.isMusicPaused;

    public static float globalVolume
    {
        get => Mixer.Volume;
        set => Mixer.Volume = value;
    }

    public static float globalMusicVolume
    {
        get => Mixer.VolumeOf(nameof(Audio.AudioType.Music));
        set => Mixer.SetVolume(nameof(Audio.AudioType.Music), value);
    }

    public static float globalSoundsVolume
    {
        get => Mixer.VolumeOf(nameof(Audio.AudioType.Sound));
        set => Mixer.SetVolume(nameof(Audio.AudioType.Sound), value);
    }

    /// <summary>Starts a tune and fades out the one before. Answers its id.</summary>
    public static int PlayMusic(SoundClip clip, float volume = 1, bool loop = false, bool persist = false,
        float fadeInSeconds = 1, float fadeOutSeconds = 1, float currentMusicfadeOutSeconds = -1)
    {
        StopAllMusic(currentMusicfadeOutSeconds);
        var track = Instance.Add(Audio.AudioType.Music, clip, loop, persist, volume, fadeInSeconds, fadeOutSeconds, null);
        track.Play();
        if (IsMusicSilent)
            track.Pause();
        return track.audioID;
    }

    /// <summary>Plays a sound over all others. Answers its id, or -1 while sounds are off.</summary>
    /// <param name="sourceTransform">A thing of the world that it comes from; without one it is heard everywhere.</param>
    public static int PlaySound(SoundClip clip, float volume = 1, bool loop = false, SceneObject? sourceTransform = null, float pitch = 1)
    {
        if (SoundClose)
            return -1;
        var track = Instance.Add(Audio.AudioType.Sound, clip, loop, false, volume, 0, 0, sourceTransform);
        track.SetPitch(pitch);
        if (sourceTransform != null)
        {
            Mixer.Ear = CameraManager.MainCamera?.Object;
            track.Set3DDistances(Near, Far);
        }
        track.Play();
        return track.audioID;
    }

    public static void StopAllMusic(float fadeOutSeconds = -1) => Each(Audio.AudioType.Music, track =>
    {
        if (fadeOutSeconds > 0)
            track.fadeOutSeconds = fadeOutSeconds;
        track.Stop();
    });

    public static void StopAllSounds() => Each(Audio.AudioType.Sound, track => track.Stop());
    public static void StopSoundById(int id) => GetSoundAudio(id)?.Stop();

    /// <summary>Silences the music until <see cref="ResumeAllMusic"/>, also what begins meanwhile.</summary>
    public static void PauseAllMusic()
    {
        Instance.isMusicPaused = true;
        SettleMusic();
    }

    public static void PauseAllSounds() => Each(Audio.AudioType.Sound, track => track.Pause());
    public static void ResumeAllSounds() => Each(Audio.AudioType.Sound, track => track.Resume());

    /// <summary>Lets paused music go on, unless the player has it off.</summary>
    public static void ResumeAllMusic()
    {
        Instance.isMusicPaused = false;
        SettleMusic();
    }

    public static Audio? GetMusicAudio(int id) => Find(Audio.AudioType.Music, id);
    public static Audio? GetSoundAudio(int id) => Find(Audio.AudioType.Sound, id);
    public static Audio? GetAudio(int id) => GetMusicAudio(id) ?? GetSoundAudio(id);
    public static bool AnyMusicPlaying() => Instance.tracks.Exists(track => track is { audioType: Audio.AudioType.Music, playing: true });

    protected override void Updated()
    {
        for (var i = tracks.Count - 1; i >= 0; i--)
            if (!tracks[i].Update())
                RemoveAt(i);
    }

    protected override void SceneReplaced()
    {
        for (var i = tracks.Count - 1; i >= 0; i--)
            if (!tracks[i].persist)
                RemoveAt(i);
    }

    Audio Add(Audio.AudioType type, SoundClip clip, bool loop, bool persist, float volume, float fadeIn, float fadeOut, SceneObject? home)
    {
        var track = new Audio(audioCounter++, type, clip, loop, persist, volume, fadeIn, fadeOut, home ?? Object);
        tracks.Add(track);
        return track;
    }

    void RemoveAt(int index)
    {
        tracks[index].Remove();
        tracks.RemoveAt(index);
    }

    static void SettleMusic() => Each(Audio.AudioType.Music, IsMusicSilent ? static track => track.Pause() : static track => track.Resume());

    static void Each(Audio.AudioType type, Action<Audio> action)
    {
        foreach (var track in Instance.tracks)
            if (track.audioType == type)
                action(track);
    }

    static Audio? Find(Audio.AudioType type, int id) => Instance.tracks.Find(track => track.audioType == type && track.audioID == id);
}
