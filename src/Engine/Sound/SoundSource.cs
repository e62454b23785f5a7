namespace Willowmend.Engine;

/// <summary>
/// Plays a clip from its object's place. Any number of sources may share a clip. Hiding the object stops it.
/// </summary>
public sealed class SoundSource : Component
{
    enum Phase { Stopped, Playing, Paused }

    SoundClip? current;
    ISoundVoice? voice;
    Tween? fade;
    Phase phase;
    bool loops;
    double position;
    float sentVolume, sentPitch;

    /// <summary>What <see cref="Play"/> plays. A change is heard from the next call on, as is one of <see cref="Loop"/>.</summary>
    [Field] public SoundClip? Clip { get; set; }
    [Field] public bool Loop { get; set; }
    [Field] public float Volume { get; set; } = 1;

    /// <summary>Speed and height: 2 is twice as fast and an octave up.</summary>
    [Field] public float Pitch { get; set; } = 1;

    /// <summary>Sources of one group share a volume in the <see cref="Mixer"/>.</summary>
    [Field] public string Group { get; set; } = "";

    /// <summary>Plays whenever the object is shown.</summary>
    [Field] public bool PlaysWhenShown { get; set; }

    /// <summary>Up to this distance from the ear the source is heard in full.</summary>
    [Field] public float Near { get; set; } = 1;

    /// <summary>From this distance on it is silent. 0 lets it be heard everywhere.</summary>
    [Field] public float Far { get; set; }

    /// <summary>True from the call of <see cref="Play"/> or <see cref="Resume"/> until the clip's end, a pause or a stop.</summary>
    public bool IsPlaying => phase == Phase.Playing;

    public bool IsPaused => phase == Phase.Paused;

    /// <summary>Seconds of the clip that have been heard.</summary>
    public float Position => (float)position;

    /// <summary>Plays the clip from its beginning. Without a clip, or on a hidden object, nothing happens.</summary>
    public void Play()
    {
        Stop();
        if (Clip == null || !IsActive)
            return;
        current = Clip;
        loops = Loop;
        position = 0;
        phase = Phase.Playing;
        var mixer = Runtime.Current.Mixer;
        (sentVolume, sentPitch) = (Heard(mixer), Pitch);
        voice = mixer.Output.Play(current, loops, sentVolume, sentPitch);
        if (mixer.IsPaused)
            voice.Pause(true);
        mixer.Add(this);
    }

    public void Stop()
    {
        voice?.Stop();
        End();
    }

    /// <summary>Holds the clip where it is.</summary>
    public void Pause()
    {
        if (phase != Phase.Playing)
            return;
        phase = Phase.Paused;
        voice!.Pause(true);
    }

    /// <summary>Goes on after a pause; otherwise nothing happens.</summary>
    public void Resume()
    {
        if (phase != Phase.Paused)
            return;
        phase = Phase.Playing;
        if (!Runtime.Current.Mixer.IsPaused)
            voice!.Pause(false);
    }

    /// <summary>Moves the volume within some seconds of real time, whatever the game's time does. A new fade replaces the last.</summary>
    public Tween FadeTo(float volume, float seconds)
    {
        fade?.Kill();
        return fade = Tweens.Run(Volume, volume, seconds, now => Volume = now).Ease(Engine.Ease.Linear).Unscaled().Of(this);
    }

    protected override void Activated()
    {
        if (PlaysWhenShown)
            Play();
    }

    protected override void Deactivated() => Stop();

    internal void Hold(bool held)
    {
        if (phase == Phase.Playing)
            voice!.Pause(held);
    }

    internal void Advance(double seconds)
    {
        if (phase != Phase.Playing)
            return;
        position += seconds * Pitch;
        if (position >= current!.Seconds)
        {
            if (!loops)
            {
                // The output lets the last moments sound by itself.
                End();
                return;
            }
            position %= current.Seconds;
        }
        var volume = Heard(Runtime.Current.Mixer);
        if (volume == sentVolume && Pitch == sentPitch)
            return;
        (sentVolume, sentPitch) = (volume, Pitch);
        voice!.Set(volume, Pitch);
    }

    float Heard(Mixer mixer) => Volume * mixer.VolumeOf(Group) * mixer.Volume * mixer.Reach(this);

    void End()
    {
        if (phase == Phase.Stopped)
            return;
        (phase, voice, current) = (Phase.Stopped, null, null);
        Runtime.Current.Mixer.Remove(this);
    }
}
