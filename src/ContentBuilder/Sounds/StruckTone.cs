using System.Runtime.Intrinsics;

namespace Willowmend.ContentBuilder.Sounds;

/// <summary>
/// A string, bar or bell that is struck once and rings: a sum of partials, each dying away at its own pace. Every partial
/// is two resonances a fraction of a hertz apart, whose slow beating keeps the tone alive.
/// </summary>
static class StruckTone
{
    /// <param name="Ratio">Frequency as a multiple of the note's.</param>
    /// <param name="Life">How long it rings, compared with the note.</param>
    readonly record struct Partial(double Ratio, double Level, double Life);

    /// <summary>A decaying sine: turns in a sample, what a sample leaves of it, and its level at the start.</summary>
    readonly record struct Resonance(double Frequency, double Keep, double Level);

    static readonly Partial[] wood = [new(1, 1, 1), new(2, 0.06, 0.6), new(3.93, 0.34, 0.3), new(9.3, 0.12, 0.12)];
    static readonly Partial[] tine = [new(1, 1, 1), new(2, 0.16, 0.6), new(3, 0.07, 0.45), new(5.42, 0.3, 0.2), new(8.1, 0.08, 0.1)];
    static readonly Partial[] bell = [new(1, 1, 1), new(2, 0.28, 0.75), new(3.01, 0.14, 0.5), new(4.12, 0.3, 0.35), new(6.86, 0.12, 0.2), new(9.1, 0.05, 0.12)];

    public static float[] Render(in Note note, int sampleRate, int seed)
    {
        var instrument = note.Instrument;
        var hertz = Waves.Hertz(note.Pitch);
        var decay = (instrument.Decay > 0 ? instrument.Decay : 1.5) * Waves.Power2((60 - note.Pitch) / 30);
        var damped = instrument.Release > 0 ? note.Length + instrument.Release : double.MaxValue;
        var samples = new float[(int)(Math.Min(decay * 1.2, damped) * sampleRate)];
        var chance = new Chance(seed);

        var resonances = new List<Resonance>();
        foreach (var partial in Partials(instrument, hertz, note.Strength))
        {
            var frequency = hertz * partial.Ratio / sampleRate;
            if (frequency > 0.42)
                continue;
            var apart = (0.2 + 0.15 * chance.Next()) / sampleRate;
            var keep = Waves.Keep(decay * partial.Life, sampleRate);
            resonances.Add(new(frequency, keep, partial.Level * 0.62));
            resonances.Add(new(frequency + apart, keep, partial.Level * 0.38));
        }
        foreach (var four in resonances.Chunk(4))
            Ring(samples, four);
        AddTouch(samples, instrument, hertz, sampleRate, ref chance);
        if (instrument.Release > 0)
            Damp(samples, (int)(note.Length * sampleRate), Waves.Keep(instrument.Release, sampleRate));
        return samples;
    }

    static IEnumerable<Partial> Partials(Instrument instrument, double hertz, double strength)
    {
        // What is struck harder sounds brighter, not only louder.
        var bright = Math.Clamp(instrument.Bright * (0.4 + 0.6 * strength), 0, 1);
        if (instrument.Timbre != Timbre.String)
        {
            var body = instrument.Timbre switch { Timbre.Wood => wood, Timbre.Tine => tine, _ => bell };
            return body.Select((partial, i) => i == 0 ? partial : partial with { Level = partial.Level * bright * 2 });
        }
        // Plucked at a sixth of its length; high partials are weaker and shorter.
        return Enumerable.Range(1, Math.Clamp((int)(7000 / hertz), 4, 22)).Select(n => new Partial(
            n * Math.Sqrt(1 + 0.00008 * n * n),
            Math.Abs(Waves.Sine(n / 12.0 + 0.012)) * 2 * Waves.Power2(-Log2(n) * (2.2 - 1.3 * bright)),
            1 / (1 + (n - 1) * (0.5 - 0.35 * bright))));
    }

    static double Log2(int n)
    {
        // Between powers of two a straight line is near enough for a tone colour.
        var power = System.Numerics.BitOperations.Log2((uint)n);
        return power + n / (double)(1 << power) - 1;
    }

    /// <summary>Lets up to four resonances ring side by side, until the last of them can no longer be heard.</summary>
    static void Ring(float[] samples, Resonance[] four)
    {
        Span<double> turns = stackalloc double[4], losses = stackalloc double[4], starts = stackalloc double[4];
        double longest = 0, loudest = 0;
        for (var i = 0; i < four.Length; i++)
        {
            var (frequency, keep, level) = four[i];
            (turns[i], losses[i], starts[i]) = (2 * keep * Waves.Cosine(frequency), keep * keep, level * keep * Waves.Sine(frequency));
            (longest, loudest) = (Math.Max(longest, keep), Math.Max(loudest, level));
        }
        Vector256<double> turn = Vector256.Create<double>(turns), loss = Vector256.Create<double>(losses);
        Vector256<double> before = default, now = Vector256.Create<double>(starts);
        for (var i = 1; i < samples.Length && loudest > 0.00002; i++)
        {
            var sum = now.GetLower() + now.GetUpper();
            samples[i] += (float)(sum[0] + sum[1]);
            (before, now) = (now, turn * now - loss * before);
            loudest *= longest;
        }
    }

    /// <summary>The short noise of what strikes: dull for a mallet, scratchy for a fingertip.</summary>
    static void AddTouch(float[] samples, Instrument instrument, double hertz, int sampleRate, ref Chance chance)
    {
        if (instrument.Touch == 0)
            return;
        var share = Math.Min(0.6, (instrument.Timbre == Timbre.Wood ? 900 + hertz : 1500 + hertz * 2) * 6 / sampleRate);
        var keep = Waves.Keep(0.035, sampleRate);
        double level = instrument.Touch * 1.5, once = 0, twice = 0;
        for (var i = 0; i < samples.Length && level > 0.0001; i++)
        {
            once += share * (chance.Next() * level - once);
            twice += share * (once - twice);
            samples[i] += (float)twice;
            level *= keep;
        }
    }

    static void Damp(float[] samples, int from, double keep)
    {
        var level = 1.0;
        for (var i = Math.Max(0, from); i < samples.Length; i++)
            samples[i] *= (float)(level *= keep);
    }
}
