/*
 * Builds a held note by stepping through precomputed single waves at a moving pitch. Render has
 * AddVoice add one voice, or four for a pad, into the channels, and only then lets Shape.Apply
 * work on the sum. The tables are filled once and then only read. One Chance runs through all
 * voices, so the order of its draws decides the result.
 */
namespace Willowmend.ContentBuilder.Sounds;

/// <summary>A tone that lasts while it is held: one sine, a blown pipe or a pad of many voices. Slides from pitch to pitch.</summary>
static class HeldTone
{
    const int TableLength = 2048;

    static readonly double[] pure = [1];
    static readonly double[] dullPipe = [1, 0.09, 0.03];
    static readonly double[] brightPipe = [1, 0.42, 0.2, 0.1, 0.05, 0.03];
    static readonly double[] dullPad = [1, 0.3, 0.1, 0.03];
    static readonly double[] brightPad = [1, 0.62, 0.42, 0.26, 0.17, 0.12, 0.08, 0.06, 0.04, 0.03];

    /// <summary>
    /// Static fields are set in the order they are written, so the level arrays must stand above
    /// this one. A timbre without an entry makes AddVoice throw.
    /// </summary>
    static readonly Dictionary<Timbre, (float[] Dull, float[] Bright)> tables = new()
    {
        [Timbre.Pure] = (Table(pure), Table(pure)),
        [Timbre.Pipe] = (Table(dullPipe), Table(brightPipe)),
        [Timbre.Pad] = (Table(dullPad), Table(brightPad)),
    };

    /// <summary>Both channels; the voices of a pad lie apart.</summary>
    public static (float[] Left, float[] Right) Render(in Note note, int sampleRate, int seed)
    {
        var instrument = note.Instrument;
        var chance = new Chance(seed);
        var left = new float[(int)(Shape.Length(note) * sampleRate)];
        var isPad = instrument.Timbre == Timbre.Pad;
        // Without a pad both names mean one array, so a second Shape.Apply would shape the same
        // samples twice.
        var right = isPad ? new float[left.Length] : left;
        var voices = isPad ? 4 : 1;
        for (var voice = 0; voice < voices; voice++)
        {
            // Before the random part, a pad's voices lie at -0.0675, -0.0225, 0.0225 and 0.0675
            // half tones. Even ones go left, so each side gets one below and one above the pitch.
            var apart = isPad ? (voice - 1.5) * 0.045 + 0.01 * chance.Next() : 0;
            AddVoice(voice % 2 == 0 ? left : right, note, apart, sampleRate, ref chance);
        }
        Shape.Apply(left, note, sampleRate);
        if (isPad)
            Shape.Apply(right, note, sampleRate);
        return (left, right);
    }

    static void AddVoice(float[] samples, in Note note, double apart, int sampleRate, ref Chance chance)
    {
        var instrument = note.Instrument;
        var (dull, bright) = tables[instrument.Timbre];
        // Half tones for each sample: 12 over half a second at 24000 Hz give 0.001. The bound of 1
        // keeps a note without length from dividing by zero.
        var slide = (note.EndPitch - note.Pitch) / Math.Max(1, note.Length * sampleRate);
        var place = (chance.Next() + 1) / 2 * (instrument.Timbre == Timbre.Pad ? 1 : 0);
        var sway = (chance.Next() + 1) / 2;
        double air = 0, breath = instrument.Touch * 0.25;
        double step = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % 32 == 0)
            {
                // Vibrato sets in once the tone has settled.
                var settled = Math.Clamp((double)i / sampleRate / 0.5 - 0.5, 0, 1);
                // Vibrato grows from nothing at 0.25 seconds to its full depth at 0.75. The slide
                // stops at the note's end, so what rings on keeps the end pitch.
                var pitch = note.Pitch + apart + slide * Math.Min(i, note.Length * sampleRate)
                    + instrument.Vibrato * settled * Waves.Sine(sway + 5.1 * i / sampleRate);
                step = Waves.Hertz(pitch) / sampleRate;
            }
            var share = (float)(instrument.Bright * (0.75 + 0.25 * Waves.Sine(sway + 0.21 * i / sampleRate)));
            var at = place * TableLength;
            var index = (int)at;
            var part = (float)(at - index);
            var tone = (1 - share) * (dull[index] + part * (dull[index + 1] - dull[index]))
                + share * (bright[index] + part * (bright[index + 1] - bright[index]));
            if (breath > 0)
                air += 0.25 * (chance.Next() - air);
            samples[i] += tone + (float)(air * breath);
            place += step;
            place -= Math.Floor(place);
        }
    }

    static float[] Table(double[] levels)
    {
        var table = new float[TableLength + 1];
        for (var i = 0; i < TableLength; i++)
            for (var n = 0; n < levels.Length; n++)
                table[i] += (float)(levels[n] * Waves.Sine((double)i * (n + 1) / TableLength));
        // AddVoice also reads index + 1, which is this extra entry when index is 2047; it blends
        // the wave back into its start.
        table[TableLength] = table[0];
        return table;
    }
}
