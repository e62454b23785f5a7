using System.Buffers.Binary;

namespace Willowmend.Tests;

/// <summary>Makes clips in which nothing is heard.</summary>
public static class Silence
{
    public static SoundClip Of(float seconds)
    {
        const int rate = 8000;
        var samples = (int)(seconds * rate);
        var slices = (samples + ClipPredictor.SliceLength - 1) / ClipPredictor.SliceLength;
        var frames = (slices + ClipPredictor.SlicesPerFrame - 1) / ClipPredictor.SlicesPerFrame;
        var data = new byte[8 + frames * 24 + slices * 8];
        "qoaf"u8.CopyTo(data);
        BinaryPrimitives.WriteInt32BigEndian(data.AsSpan(4), samples);
        BinaryPrimitives.WriteInt32BigEndian(data.AsSpan(8), 1 << 24 | rate);
        return new("silence", data);
    }
}
