using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Willowmend.Engine;

/// <summary>Unpacks a clip from its start or any other place, as fast as it is asked for.</summary>
public sealed class ClipReader(SoundClip clip)
{
    readonly short[] frame = new short[ClipPredictor.FrameLength * clip.Channels];
    int frameStart, frameLength;

    /// <summary>The next sample that <see cref="Read"/> gives, counted in one channel.</summary>
    public int Position { get; private set; }

    /// <summary>Goes on reading from another place of the clip.</summary>
    public void Seek(int position) => Position = Math.Clamp(position, 0, clip.Length);

    /// <summary>
    /// Fills the span with samples, those of both channels side by side, and tells how many it wrote. At the clip's end it
    /// starts over when asked to, without a gap.
    /// </summary>
    public int Read(Span<short> samples, bool loop)
    {
        var written = 0;
        while (written < samples.Length)
        {
            if (Position == clip.Length)
            {
                if (!loop)
                    break;
                Position = 0;
            }
            if (Position < frameStart || Position >= frameStart + frameLength)
                ReadFrame(Position / ClipPredictor.FrameLength);
            var from = (Position - frameStart) * clip.Channels;
            var count = Math.Min(samples.Length - written, frameLength * clip.Channels - from);
            frame.AsSpan(from, count).CopyTo(samples[written..]);
            written += count;
            Position += count / clip.Channels;
        }
        return written;
    }

    /// <summary>All samples of a clip.</summary>
    public static short[] ReadAll(SoundClip clip)
    {
        var samples = new short[clip.Length * clip.Channels];
        new ClipReader(clip).Read(samples, loop: false);
        return samples;
    }

    void ReadFrame(int index)
    {
        frameStart = index * ClipPredictor.FrameLength;
        frameLength = Math.Min(ClipPredictor.FrameLength, clip.Length - frameStart);
        // All frames but the last are equally long. Their own headers repeat what the clip's first one says.
        var data = clip.Data.AsSpan(8 + index * clip.FrameSize(ClipPredictor.FrameLength) + 8);

        Span<ClipPredictor> predictors = stackalloc ClipPredictor[clip.Channels];
        foreach (ref var predictor in predictors)
            for (var i = 0; i < 8; i++)
            {
                var value = BinaryPrimitives.ReadInt16BigEndian(data);
                if (i < 4)
                    predictor.History[i] = value;
                else
                    predictor.Weights[i - 4] = value;
                data = data[2..];
            }
        for (var start = 0; start < frameLength; start += ClipPredictor.SliceLength)
            for (var channel = 0; channel < clip.Channels; channel++)
            {
                ReadSlice(BinaryPrimitives.ReadUInt64BigEndian(data), ref predictors[channel], start, channel);
                data = data[8..];
            }
    }

    /// <summary>The first sound must not wait until the method has proved to be busy.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void ReadSlice(ulong slice, ref ClipPredictor predictor, int start, int channel)
    {
        var misses = ClipPredictor.Misses.AsSpan((int)(slice >> 60) * 8, 8);
        var end = Math.Min(start + ClipPredictor.SliceLength, frameLength);
        for (var i = start; i < end; i++)
        {
            slice <<= 3;
            var miss = misses[(int)(slice >> 60 & 7)];
            var sample = Math.Clamp(predictor.Guess() + miss, short.MinValue, short.MaxValue);
            frame[i * clip.Channels + channel] = (short)sample;
            predictor.Learn(sample, miss);
        }
    }
}
