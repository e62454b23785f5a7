/*
 * Collects the settings and sections of one text and turns them into scores. Write first refuses
 * empty voices, then lets WriteSound or WriteTune fill one list of notes, and makes a score of it
 * for each name, moved by that name's rung. WriteTune works in beats and uses Seconds to place
 * notes in time; it also changes Order and the sections' Beats.
 */
namespace Willowmend.ContentBuilder.Sounds;

/// <summary>A sound, a ladder of sounds or a tune while its text is read.</summary>
sealed class Piece(string[] names)
{
    /// <summary>Half tones by which each of the names is moved up.</summary>
    public int[] Rungs { get; init; } = [0];
    public bool IsTune { get; init; }

    /// <summary>Where its text begins.</summary>
    public int Line { get; set; }

    public Dictionary<string, Section> Sections { get; } = [];
    /// <summary>
    /// The sections in playing order, with the lines to name in errors; if left empty, WriteTune
    /// plays each section once.
    /// </summary>
    public List<(string Name, int Line)> Order { get; set; } = [];

    /// <summary>Beats in a minute.</summary>
    public double Tempo { get; set; } = 80;
    public int Beats { get; set; } = 4;
    /// <summary>How much of a beat its first half takes.</summary>
    public double Swing { get; set; } = 0.5;
    public double Level { get; set; }
    public double Room { get; set; } = 0.8;
    /// <summary>
    /// Counted in beats for a tune and in seconds for a sound, because Write multiplies it by the
    /// length of a beat or by 1.
    /// </summary>
    public double Echo { get; set; } = 0.2;
    public double EchoAgain { get; set; } = 0.35;

    public IEnumerable<Score> Write(ScoreReader reader)
    {
        // Must come before WriteTune, which divides by the voice's length.
        foreach (var (voice, line) in Sections.Values.SelectMany(section => section.Voices))
            if (voice.Length == 0)
                throw reader.Wrong("The voice has no notes.", line);
        var notes = new List<Note>();
        var length = IsTune ? WriteTune(notes, reader) : WriteSound(notes);
        if (notes.Count == 0)
            throw reader.Wrong($"\"{names[0]}\" has no notes.", Line);
        var second = IsTune ? 60 / Tempo : 1;
        // The scores are made only as the caller walks through them, but the notes are complete by
        // then. Rungs needs an entry for each name. Names on rung 0 share the same list, so it
        // must not change afterwards.
        return names.Select((name, i) => new Score(
            name.Contains('/') ? name : (IsTune ? "Audios/BGM/" : "Audios/Sounds/") + name,
            Rungs[i] == 0 ? notes : [.. notes.Select(note => note with { Pitch = note.Pitch + Rungs[i], EndPitch = note.EndPitch + Rungs[i] })])
        {
            LoopSeconds = length * second,
            RoomSeconds = Room,
            EchoSeconds = Echo * second,
            EchoAgain = EchoAgain,
            Level = Level,
        });
    }

    /// <summary>A sound's notes stand exactly where they were written.</summary>
    double WriteSound(List<Note> notes)
    {
        // A sound needs its voices in a section called "all"; without it the lookup throws.
        foreach (var (voice, _) in Sections["all"].Voices)
            voice.Write(Sections["all"], (at, length, from, to, strength, place) =>
                notes.Add(new(voice.Instrument, at + place * voice.Instrument.Strum, length, from, to, strength)));
        return 0;
    }

    /// <summary>A tune's notes are played by hand: never quite on time, the bar's first a little stronger.</summary>
    double WriteTune(List<Note> notes, ScoreReader reader)
    {
        // The fixed seed plays the same text the same way each time; an added note shifts the
        // draws for those after it.
        var chance = new Chance(1);
        double start = 0;
        if (Order.Count == 0)
            Order = [.. Sections.Keys.Select(name => (name, 0))];
        foreach (var (name, line) in Order)
        {
            if (!Sections.TryGetValue(name, out var section))
                throw reader.Unknown("section", name, Sections.Keys, line);
            foreach (var (voice, voiceLine) in section.Voices)
            {
                section.Beats = Math.Max(section.Beats, voice.Start + voice.Length);
                // In a section of 16 beats, a voice of 4 from beat 0 fits 4 times; one of 6 would
                // fit 2.67 times and is refused.
                var times = (section.Beats - voice.Start) / voice.Length;
                if (Math.Abs(times - Math.Round(times)) > 1e-6)
                    throw reader.Wrong($"This voice lasts {voice.Length / Beats:0.##} bars, which do not fill the {section.Beats / Beats:0.##} bars of \"{name}\".", voiceLine);
            }
            // A loop of its own, because voice.Write is handed the section and needs its final
            // Beats.
            foreach (var (voice, _) in section.Voices)
                voice.Write(section, (at, length, from, to, strength, place) =>
                {
                    var first = at % Beats < 0.01;
                    // May fall just below 0 for the first notes; Player.Play wraps such a start
                    // round to the loop's end.
                    var early = Seconds(start + at) + place * voice.Instrument.Strum + 0.006 * chance.Next();
                    strength *= (first ? 1.08 : 0.97) + 0.07 * chance.Next();
                    // The length is the distance between two swung times, so it follows the swing
                    // but not the random shift of the start.
                    notes.Add(new(voice.Instrument, early, Seconds(start + at + length) - Seconds(start + at), from, to, strength));
                });
            start += section.Beats;
        }
        return start;
    }

    double Seconds(double beat)
    {
        // The tiny addition lets a beat such as 2.9999999999 count as 3; the part is then below 0
        // and is raised to 0. With Swing 0.6 and Tempo 80, beat 1.5 becomes 1.6 and falls at 1.2
        // seconds.
        var whole = Math.Floor(beat + 1e-9);
        var part = Math.Max(0, beat - whole);
        var swung = part < 0.5 ? part * 2 * Swing : Swing + (part - 0.5) * 2 * (1 - Swing);
        return (whole + swung) * 60 / Tempo;
    }
}
