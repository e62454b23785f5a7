namespace Willowmend.ContentBuilder.Sounds;

/// <summary>Names of notes and chords.</summary>
static class Pitch
{
    static readonly int[] letters = [9, 11, 0, 2, 4, 5, 7];

    static readonly Dictionary<string, int[]> chords = new()
    {
        // The steps 1, 3, 5 and 7 of each kind of chord, in half tones above its root.
        [""] = [0, 4, 7, 12], ["m"] = [0, 3, 7, 12], ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10], ["maj7"] = [0, 4, 7, 11], ["m7"] = [0, 3, 7, 10], ["add9"] = [0, 4, 7, 14],
        ["sus2"] = [0, 2, 7, 12], ["sus4"] = [0, 5, 7, 12], ["7sus4"] = [0, 5, 7, 10],
        ["dim"] = [0, 3, 6, 12], ["dim7"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10], ["aug"] = [0, 4, 8, 12],
    };

    /// <summary>Reads a note such as "C4", "F#3" or "Bb5" as half tones; middle C is C4, 60.</summary>
    public static bool TryRead(ReadOnlySpan<char> text, out int pitch)
    {
        pitch = 0;
        if (!TryReadName(ref text, out var name) || !int.TryParse(text, out var octave) || octave is < 0 or > 9)
            return false;
        pitch = 12 * (octave + 1) + name;
        return true;
    }

    /// <summary>Reads a chord such as "C", "Em7" or "G/B".</summary>
    public static bool TryReadChord(string text, out Chord chord)
    {
        chord = default!;
        var rest = text.AsSpan();
        var slash = text.IndexOf('/');
        var bass = -100;
        if (slash > 0)
        {
            var under = rest[(slash + 1)..];
            if (!TryReadName(ref under, out bass) || under.Length > 0)
                return false;
            rest = rest[..slash];
        }
        if (!TryReadName(ref rest, out var root) || !chords.TryGetValue(rest.ToString(), out var steps))
            return false;
        chord = new(root, bass == -100 ? root : bass, steps);
        return true;
    }

    static bool TryReadName(ref ReadOnlySpan<char> text, out int name)
    {
        name = 0;
        if (text.Length == 0 || text[0] is < 'A' or > 'G')
            return false;
        name = letters[text[0] - 'A'];
        text = text[1..];
        if (text.Length > 0 && text[0] is '#' or 'b')
        {
            name += text[0] == '#' ? 1 : -1;
            text = text[1..];
        }
        return true;
    }
}

/// <summary>A chord: its root and its lowest note as half tones above C, and its steps.</summary>
sealed record Chord(int Root, int Bass, int[] Steps)
{
    /// <summary>
    /// The pitch of a step, counted as musicians do: 1 is the root, 3, 5 and 7 the chord's own, 8, 10 and 12 the same an
    /// octave up. 0 is the lowest note.
    /// </summary>
    /// <param name="from">The lowest pitch that the root may have; with <paramref name="close"/>, that any step may have.</param>
    public int StepAt(int step, int from, bool close)
    {
        if (step == 0)
            return AtLeast(Bass, from);
        var (octave, inside) = ((step - 1) / 7, (step - 1) % 7);
        var halfTones = inside switch { 0 => 0, 1 => 2, 2 => Steps[1], 3 => 5, 4 => Steps[2], 5 => 9, _ => Steps[3] };
        return close ? AtLeast(Root + halfTones, from) : AtLeast(Root, from) + halfTones + 12 * octave;
    }

    static int AtLeast(int name, int from) => from + ((name - from) % 12 + 12) % 12;
}
