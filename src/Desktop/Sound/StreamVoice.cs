using Raylib_cs;

namespace Willowmend.Desktop.Sound;

/// <summary>A clip that is unpacked while it sounds, and starts over without a gap if it loops.</summary>
sealed class StreamVoice : ISoundVoice
{
    readonly AudioStream stream;
    readonly ClipReader reader;
    readonly StreamFeeder feeder;
    readonly short[] part;
    readonly int channels;
    readonly bool loops;
    int partsAfterEnd;

    public StreamVoice(SoundClip clip, bool loop, float volume, float pitch, StreamFeeder feeder)
    {
        reader = new(clip);
        channels = clip.Channels;
        loops = loop;
        this.feeder = feeder;
        var partLength = clip.SampleRate / 4;
        part = new short[partLength * channels];
        Raylib.SetAudioStreamBufferSizeDefault(partLength);
        stream = Raylib.LoadAudioStream((uint)clip.SampleRate, 16, (uint)channels);
        Raylib.SetAudioStreamVolume(stream, volume);
        Raylib.SetAudioStreamPitch(stream, pitch);
        Feed();
        Raylib.PlayAudioStream(stream);
        feeder.Add(this);
    }

    public void Set(float volume, float pitch) => feeder.With(this, () =>
    {
        Raylib.SetAudioStreamVolume(stream, volume);
        Raylib.SetAudioStreamPitch(stream, pitch);
    });

    public void Pause(bool paused) => feeder.With(this, () =>
    {
        if (paused)
            Raylib.PauseAudioStream(stream);
        else
            Raylib.ResumeAudioStream(stream);
    });

    public void Stop() => feeder.Remove(this);

    /// <summary>Fills the parts of the stream that were heard. False once the whole clip was.</summary>
    internal unsafe bool Feed()
    {
        while (Raylib.IsAudioStreamProcessed(stream))
        {
            var read = reader.Read(part, loops);
            if (read == 0 && ++partsAfterEnd > 2)
                return false;
            part.AsSpan(read).Clear();
            fixed (short* data = part)
                Raylib.UpdateAudioStream(stream, data, part.Length / channels);
        }
        return true;
    }

    internal void Free()
    {
        Raylib.StopAudioStream(stream);
        Raylib.UnloadAudioStream(stream);
    }
}
