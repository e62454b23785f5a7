namespace Willowmend.ContentBuilder.Sounds;

/// <summary>Noise through a filter that follows the note's pitch: whooshes, rustling, a breath of wind, a dull thump.</summary>
static class NoiseTone
{
    public static float[] Render(in Note note, int sampleRate, int seed)
    {
        var samples = new float[(int)(Shape.Length(note) * sampleRate)];
        var chance = new Chance(seed);
        var slide = (note.EndPitch - note.Pitch) / Math.Max(1, note.Length * sampleRate);
        // The brighter, the wider the band that passes.
        var narrow = 0.25 + 1.5 * note.Instrument.Bright;
        double low = 0, band = 0, bend = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % 32 == 0)
            {
                var turn = Math.Min(0.24, Waves.Hertz(note.Pitch + slide * Math.Min(i, note.Length * sampleRate)) / sampleRate / 2);
                bend = Waves.Sine(turn) / Waves.Cosine(turn);
            }
            var high = (chance.Next() - low - (narrow + bend) * band) / (1 + bend * (bend + narrow));
            var middle = band + bend * high;
            band = middle + bend * high;
            var bottom = low + bend * middle;
            low = bottom + bend * middle;
            samples[i] = (float)(middle * narrow);
        }
        Shape.Apply(samples, note, sampleRate);
        return samples;
    }
}
