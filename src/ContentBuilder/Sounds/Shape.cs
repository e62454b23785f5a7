namespace Willowmend.ContentBuilder.Sounds;

/// <summary>How a held note swells, dies away and ends.</summary>
static class Shape
{
    const double LeastRelease = 0.012;

    /// <summary>Seconds from the note's start until nothing is left of it.</summary>
    public static double Length(in Note note) => note.Length + Math.Max(LeastRelease, note.Instrument.Release);

    public static void Apply(float[] samples, in Note note, int sampleRate)
    {
        var instrument = note.Instrument;
        var swell = Math.Max(0.002, instrument.Attack) * sampleRate;
        var end = note.Length * sampleRate;
        var fade = Math.Max(LeastRelease, instrument.Release) * sampleRate;
        var keep = instrument.Decay > 0 ? Waves.Keep(instrument.Decay, sampleRate) : 1;
        var left = 1.0;
        for (var i = 0; i < samples.Length; i++)
        {
            var level = left;
            if (i < swell)
                level *= Smooth(i / swell);
            if (i > end)
                level *= Smooth(1 - (i - end) / fade);
            samples[i] *= (float)level;
            left *= keep;
        }
    }

    static double Smooth(double x) => x <= 0 ? 0 : x * x * (3 - 2 * x);
}
