namespace ZorvanSDK.Audio;

/// <summary>One clip that plays from <see cref="Play"/> on, with a fade at its beginning and its end.</summary>
public class Audio
{
    public enum AudioType { Music, Sound }

    readonly SoundSource source;
    readonly float initTargetVolume;
    bool stopping;

    internal Audio(int audioID, AudioType audioType, SoundClip clip, bool loop, bool persist, float volume, float fadeInSeconds, float fadeOutSeconds, SceneObject home)
    {
        this.audioID = audioID;
        this.audioType = audioType;
        this.persist = persist;
        initTargetVolume = volume;
        (this.fadeInSeconds, this.fadeOutSeconds) = (fadeInSeconds, fadeOutSeconds);
        source = home.Add<SoundSource>();
        source.Clip = clip;
        source.Loop = loop;
        source.Volume = 0;
        source.Group = audioType.ToString();
    }

    public int audioID { get; }
    public AudioType audioType { get; }

    /// <summary>Plays on when the scene is replaced.</summary>
    public bool persist { get; }

    public float fadeInSeconds { get; }
    public float fadeOutSeconds { get; set; }
    public bool playing => source.Exists() && source.IsPlaying;
    public bool paused => source.Exists() && source.IsPaused;
    public SoundClip? clip => source.Clip;

    /// <summary>Until the clip is over, or begins anew.</summary>
    public float secondsLeft => source.Exists() && source.IsPlaying ? source.Clip!.Seconds - source.Position : 0;

    public void Play()
    {
        stopping = false;
        // First, for a change is only heard at the end of a frame, and a click would be over by then.
        SetVolume(initTargetVolume);
        source.Play();
    }

    /// <summary>Fades to silence, then stops.</summary>
    public void Stop()
    {
        stopping = true;
        SetVolume(0);
    }

    public void Pause() => source.Pause();
    public void Resume() => source.Resume();
    public void SetPitch(float pitch) => source.Pitch = pitch;

    public void SetVolume(float volume) => SetVolume(volume, volume > source.Volume ? fadeInSeconds : fadeOutSeconds);

    /// <summary>Moves the volume within some seconds. Any fade that still runs ends.</summary>
    public void SetVolume(float volume, float fadeSeconds)
    {
        var fade = source.FadeTo(Math.Clamp(volume, 0, 1), fadeSeconds);
        if (fadeSeconds <= 0)
            fade.Complete();
    }

    /// <summary>Lets it grow fainter with its distance from the world's camera: from the first of these on, and silent from the second.</summary>
    public void Set3DDistances(float min, float max) => (source.Near, source.Far) = (min, max);

    /// <summary>Ends a stop whose fade is through; false once there is nothing left to hear.</summary>
    internal bool Update()
    {
        if (stopping && (source.Volume <= 0 || paused))
            source.Stop();
        return playing || paused;
    }

    internal void Remove()
    {
        source.Stop();
        source.Remove();
    }
}
