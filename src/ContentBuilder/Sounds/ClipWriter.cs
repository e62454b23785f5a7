using System.Buffers.Binary;

namespace Willowmend.ContentBuilder.Sounds;

/// <summary>
/// Packs samples to a fifth of their size, in the open QOA layout: 3 bits for each sample's miss, 4 bits for the step
/// size of every 20 samples.
/// </summary>
public static class ClipWriter
{
    const int SliceLength = ClipPredictor.SliceLength;

    /// <param name="channels">One array of samples from -1 to 1 for each channel, all equally long.</param>
    /// <param name="loops">The clip's start follows its end: the first frame then starts with what the last one learned.</param>
    public static byte[] Write(float[][] channels, int sampleRate, bool loops)
    {
        var samples = Array.ConvertAll(channels, ToShorts);
        var predictors = Array.ConvertAll(channels, _ => ClipPredictor.Fresh);
        if (loops)
            WriteFrames(samples, sampleRate, predictors, Math.Max(0, samples[0].Length - ClipPredictor.FrameLength));
        var frames = WriteFrames(samples, sampleRate, predictors, 0);

        var clip = new byte[8 + frames.Length];
        "qoaf"u8.CopyTo(clip);
        BinaryPrimitives.WriteInt32BigEndian(clip.AsSpan(4), samples[0].Length);
        frames.CopyTo(clip, 8);
        return clip;
    }

    static short[] ToShorts(float[] samples) =>
        Array.ConvertAll(samples, sample => (short)Math.Round(Math.Clamp(sample, -1f, 1f) * short.MaxValue));

    static byte[] WriteFrames(short[][] samples, int sampleRate, ClipPredictor[] predictors, int from)
    {
        using var stream = new MemoryStream();
        var length = samples[0].Length;
        var sizes = new int[samples.Length];
        for (var start = from; start < length; start += ClipPredictor.FrameLength)
        {
            var count = Math.Min(ClipPredictor.FrameLength, length - start);
            var slices = (count + SliceLength - 1) / SliceLength;
            var size = 8 + samples.Length * (16 + slices * 8);
            Put((ulong)samples.Length << 56 | (ulong)sampleRate << 32 | (ulong)count << 16 | (uint)size);
            for (var channel = 0; channel < samples.Length; channel++)
            {
                // Only 16 bits are stored of each value: go on with what a reader will find.
                ref var predictor = ref predictors[channel];
                for (var i = 0; i < 4; i++)
                    predictor.Weights[i] = (short)predictor.Weights[i];
                Put(Pack(predictor.History));
                Put(Pack(predictor.Weights));
            }
            for (var slice = 0; slice < slices; slice++)
                for (var channel = 0; channel < samples.Length; channel++)
                {
                    var first = start + slice * SliceLength;
                    var part = samples[channel].AsSpan(first, Math.Min(SliceLength, start + count - first));
                    Put(WriteSlice(part, ref predictors[channel], ref sizes[channel]));
                }
        }
        return stream.ToArray();

        void Put(ulong value)
        {
            Span<byte> bytes = stackalloc byte[8];
            BinaryPrimitives.WriteUInt64BigEndian(bytes, value);
            stream.Write(bytes);
        }
    }

    static ulong Pack(ClipPredictor.Four four)
    {
        ulong packed = 0;
        for (var i = 0; i < 4; i++)
            packed = packed << 16 | (ushort)four[i];
        return packed;
    }

    /// <summary>
    /// Tries all step sizes and keeps the one that comes closest to the samples. The last slice's goes first: it mostly
    /// fits again, and the others are given up early.
    /// </summary>
    static ulong WriteSlice(ReadOnlySpan<short> samples, ref ClipPredictor predictor, ref int lastSize)
    {
        var least = long.MaxValue;
        ulong best = 0;
        var bestPredictor = predictor;
        var firstSize = lastSize;
        for (var i = 0; i < 16; i++)
        {
            var size = (firstSize + i) % 16;
            var trial = predictor;
            var misses = ClipPredictor.Misses.AsSpan(size * 8, 8);
            var slice = (ulong)size;
            long error = 0;
            foreach (var sample in samples)
            {
                var guess = trial.Guess();
                var code = Nearest(misses, sample - guess);
                var heard = Math.Clamp(guess + misses[code], short.MinValue, short.MaxValue);
                error += (long)(sample - heard) * (sample - heard) + Strain(trial);
                if (error >= least)
                    break;
                trial.Learn(heard, misses[code]);
                slice = slice << 3 | (uint)code;
            }
            if (error >= least)
                continue;
            least = error;
            best = slice << 3 * (SliceLength - samples.Length);
            bestPredictor = trial;
            lastSize = size;
        }
        predictor = bestPredictor;
        return best;
    }

    static int Nearest(ReadOnlySpan<int> misses, int miss)
    {
        var size = Math.Abs(miss);
        var code = size * 2 < misses[0] + misses[2] ? 0 : size * 2 < misses[2] + misses[4] ? 2 : size * 2 < misses[4] + misses[6] ? 4 : 6;
        return miss < 0 ? code + 1 : code;
    }

    /// <summary>Keeps the weights within the 16 bits that a frame stores.</summary>
    static long Strain(in ClipPredictor predictor)
    {
        long sum = 0;
        for (var i = 0; i < 4; i++)
            sum += (long)predictor.Weights[i] * predictor.Weights[i];
        var over = (sum >> 18) - 0x8ff;
        return over > 0 ? over * over : 0;
    }
}
