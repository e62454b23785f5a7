namespace Willowmend.Engine;

/// <summary>Carries clips to the ear. It only follows: when a clip ends is counted by the source on the runtime's clock.</summary>
public interface ISoundOutput
{
    /// <summary>Starts a clip from its beginning. A clip that does not loop is let go by itself when it has been heard.</summary>
    ISoundVoice Play(SoundClip clip, bool loop, float volume, float pitch);
}

/// <summary>One clip while it sounds. All calls are harmless once it has ended.</summary>
public interface ISoundVoice
{
    /// <param name="volume">0 is silence, 1 as loud as the clip was made.</param>
    /// <param name="pitch">1 is the clip's own speed, 2 twice as fast and an octave higher.</param>
    void Set(float volume, float pitch);

    void Pause(bool paused);
    void Stop();
}

/// <summary>Plays nothing, for runs without a sound device.</summary>
public sealed class SilentOutput : ISoundOutput, ISoundVoice
{
    ISoundVoice ISoundOutput.Play(SoundClip clip, bool loop, float volume, float pitch) => this;
    void ISoundVoice.Set(float volume, float pitch) { }
    void ISoundVoice.Pause(bool paused) { }
    void ISoundVoice.Stop() { }
}
