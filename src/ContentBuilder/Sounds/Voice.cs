namespace Willowmend.ContentBuilder.Sounds;

/// <summary>
/// One line of notes in equal steps. "C4" is a note, "-" holds it on, "." is silence, "C4+E4" a chord, "C4>G4" a slide,
/// "x" a plain hit; "!" after a note accents it, brackets around it make it soft; "%" is the bar before once more.
/// </summary>
/// <param name="step">Length of a step, in beats or, outside a tune, in seconds.</param>
/// <param name="beats">Beats of a bar, which every bar has to fill; 0 outside a tune.</param>
sealed class Voice(Instrument instrument, double step, int beats)
{
    readonly List<Event> events = [];
    List<string> lastBar = [];

    public Instrument Instrument => instrument;

    /// <summary>When the voice begins.</summary>
    public double Start { get; set; }
    /// <summary>For voices that are written in steps of the chords: the pitch above which they lie. -1 for notes by name.</summary>
    public int From { get; set; } = -1;
    /// <summary>All steps of the chord lie as close as possible above <see cref="From"/>.</summary>
    public bool Close { get; set; }

    /// <summary>How long the notes are together.</summary>
    public double Length { get; private set; }

    public void Read(string text, ScoreReader reader)
    {
        foreach (var part in text.Split('|'))
        {
            var words = part.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).ToList();
            if (words.Count == 0)
                continue;
            if (words is ["%"])
                words = lastBar;
            lastBar = words;
            var before = Length;
            foreach (var word in words)
                ReadWord(word, reader);
            if (beats > 0 && text.Contains('|') && Math.Abs(Length - before - beats) > 1e-6)
                throw reader.Wrong($"The bar \"{string.Join(' ', words)}\" lasts {Length - before:0.##} beats, not {beats}.");
        }
    }

    void ReadWord(string word, ScoreReader reader)
    {
        var core = word.TrimEnd('-');
        var held = word.Length - core.Length;
        if (core.Length > 0 && core.Trim('.').Length == 0)
            Length += core.Length * step;
        else if (core.Length > 0)
        {
            var accent = 1.0;
            if (core.EndsWith('!'))
                (core, accent) = (core[..^1], 1.3);
            else if (core.StartsWith('(') && core.EndsWith(')'))
                (core, accent) = (core[1..^1], 0.6);
            events.Add(new(Length, step, [.. core.Split('+').Select(head => ReadHead(head, reader))], accent));
            Length += step;
        }
        for (; held > 0; held--)
        {
            if (events.Count > 0 && events[^1] is var last && Math.Abs(last.At + last.Length - Length) < 1e-9)
                events[^1] = last with { Length = last.Length + step };
            Length += step;
        }
    }

    (int From, int To) ReadHead(string head, ScoreReader reader)
    {
        if (From >= 0)
            return int.TryParse(head, out var degree) && degree is >= 0 and <= 22
                ? (degree, degree)
                : throw reader.Wrong($"\"{head}\" is no step of a chord; 1 is the root, 0 the lowest note.");
        if (head == "x")
            return ((int)instrument.Pitch, (int)instrument.Pitch);
        var ends = head.Split('>');
        if (ends.Length <= 2 && Pitch.TryRead(ends[0], out var from) && Pitch.TryRead(ends[^1], out var to))
            return (from, to);
        throw reader.Wrong($"\"{head}\" is no note.");
    }

    /// <summary>
    /// Hands on all notes between two times of the section; a voice shorter than its section starts over until the end.
    /// </summary>
    /// <param name="add">Takes start, length, both pitches, strength and the note's place in its chord.</param>
    public void Write(Section section, Action<double, double, int, int, double, int> add)
    {
        for (var offset = Start; offset == Start || offset < section.Beats - 1e-6; offset += Length)
            foreach (var note in events)
            {
                var at = offset + note.At;
                var chord = From < 0 ? null : section.ChordAt(at);
                for (var i = 0; i < note.Heads.Length; i++)
                {
                    var (from, to) = note.Heads[i];
                    if (chord != null)
                        from = to = chord.StepAt(from, From, Close);
                    add(at, note.Length, from, to, note.Accent, i);
                }
            }
    }

    readonly record struct Event(double At, double Length, (int From, int To)[] Heads, double Accent);
}

/// <summary>A part of a tune, such as its refrain: chords and the voices that sound together.</summary>
sealed class Section
{
    public List<(double At, Chord Chord)> Chords { get; } = [];
    public List<(Voice Voice, int Line)> Voices { get; } = [];

    /// <summary>How long the section lasts.</summary>
    public double Beats { get; set; }

    public Chord ChordAt(double beat) => Chords.FindLast(chord => chord.At <= beat + 1e-6).Chord ?? Chords[0].Chord;
}
