using System.Buffers.Binary;

namespace Willowmend.Engine;

/// <summary>A sound or a tune. It stays packed in memory; a <see cref="ClipReader"/> unpacks it piece by piece.</summary>
public sealed class SoundClip
{
    const int LeastChannels = 1, MostChannels = 2;

    /// <summary>Takes a clip's bytes. Throws <see cref="InvalidDataException"/> for anything that cannot be played to its end.</summary>
    public SoundClip(string name, byte[] data)
    {
        Name = name;
        Data = data;
        if (data.Length < 24 || !data.AsSpan(0, 4).SequenceEqual("qoaf"u8))
            throw new InvalidDataException($"\"{name}\" is no sound.");
        Length = BinaryPrimitives.ReadInt32BigEndian(data.AsSpan(4));
        Channels = data[8];
        SampleRate = data[9] << 16 | data[10] << 8 | data[11];
        var expected = Length > 0 && Channels is >= LeastChannels and <= MostChannels ? 8 + ExpectedSize() : long.MaxValue;
        if (SampleRate is < 8000 or > 96000 || expected > data.Length)
            throw new InvalidDataException($"The sound \"{name}\" is damaged or cut short.");
    }

    public string Name { get; }

    /// <summary>The bytes as the content build wrote them.</summary>
    public byte[] Data { get; }

    public int Channels { get; }
    public int SampleRate { get; }

    /// <summary>Samples of one channel.</summary>
    public int Length { get; }

    public float Seconds => (float)Length / SampleRate;

    /// <summary>Size of a frame with this many samples in each channel.</summary>
    internal int FrameSize(int samples) =>
        8 + Channels * (16 + (samples + ClipPredictor.SliceLength - 1) / ClipPredictor.SliceLength * 8);

    long ExpectedSize()
    {
        var (full, rest) = Math.DivRem(Length, ClipPredictor.FrameLength);
        return (long)full * FrameSize(ClipPredictor.FrameLength) + (rest > 0 ? FrameSize(rest) : 0);
    }
}
