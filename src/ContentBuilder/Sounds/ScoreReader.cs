namespace Willowmend.ContentBuilder.Sounds;

/// <summary>Reads a text of sounds or a tune. docs/content.md shows how they are written.</summary>
public sealed partial class ScoreReader
{
    readonly string file;
    readonly Dictionary<string, Instrument> instruments = [];
    readonly List<Score> scores = [];
    int line;
    Piece? piece;
    Section? section;
    Voice? voice;

    ScoreReader(string file) => this.file = file;

    /// <summary>All clips that the text describes, in its order. Throws <see cref="ContentException"/> at the first mistake.</summary>
    /// <param name="file">The name that errors give.</param>
    public static List<Score> Read(string file, string text)
    {
        var reader = new ScoreReader(file);
        foreach (var row in text.Split('\n'))
        {
            reader.line++;
            var content = WithoutComment(row).Trim();
            if (content.Length > 0)
                reader.ReadLine(content);
        }
        reader.FinishPiece();
        return reader.scores;
    }

    static string WithoutComment(string row)
    {
        for (var i = 0; i < row.Length; i++)
            if (row[i] == '#' && (i == 0 || char.IsWhiteSpace(row[i - 1])))
                return row[..i];
        return row;
    }

    void ReadLine(string text)
    {
        if (text[0] == '|')
        {
            (voice ?? throw Wrong("A line that starts with \"|\" goes on with the notes above it, and there are none.")).Read(text, this);
            return;
        }
        voice = null;
        var colon = text.IndexOf(':');
        if (colon > 0)
        {
            ReadVoice(Words(text[..colon]), text[(colon + 1)..]);
            return;
        }
        var words = Words(text);
        switch (words[0])
        {
            case "instrument": ReadInstrument(text["instrument".Length..]); break;
            case "sound": StartPiece(new Piece([Argument(words, 1, "a name")])); break;
            case "ladder": StartPiece(ReadLadder(words)); break;
            case "tune": StartPiece(new Piece([Argument(words, 1, "a name")]) { IsTune = true }); break;
            case "section": StartSection(Argument(words, 1, "a name")); break;
            default: ReadSetting(words); break;
        }
    }

    /// <summary>"ladder NAME on C4 D4 E4": one sound, moved up to each of the notes, numbered from 1 or from "from".</summary>
    Piece ReadLadder(string[] words)
    {
        var name = Argument(words, 1, "a name");
        var on = Array.IndexOf(words, "on");
        var first = words.Length > 3 && words[2] == "from" ? Whole(words[3]) : 1;
        if (on < 0 || on == words.Length - 1)
            throw Wrong("A ladder is written as \"ladder NAME on NOTE NOTE ...\".");
        var rungs = words[(on + 1)..].Select(NoteName).ToArray();
        return new([.. rungs.Select((_, i) => name + (first + i))]) { Rungs = [.. rungs.Select(rung => rung - rungs[0])] };
    }

    void StartPiece(Piece next)
    {
        FinishPiece();
        piece = next;
        piece.Line = line;
        section = next.IsTune ? null : next.Sections["all"] = new Section();
    }

    void StartSection(string name)
    {
        if (piece is not { IsTune: true })
            throw Wrong("Only a tune has sections.");
        if (!piece.Sections.TryAdd(name, section = new Section()))
            throw Wrong($"The section \"{name}\" is already there.");
    }

    void ReadSetting(string[] words)
    {
        if (piece == null)
            throw Unknown("word", words[0], ["instrument", "sound", "ladder", "tune"]);
        var value = Argument(words, 1, $"a value for \"{words[0]}\"");
        switch (words[0])
        {
            case "tempo": piece.Tempo = Whole(value); break;
            case "beats": piece.Beats = Whole(value); break;
            case "swing": piece.Swing = Share(value); break;
            case "level": piece.Level = Decibels(value); break;
            case "room": piece.Room = Seconds(value); break;
            case "echo":
                piece.Echo = Length(value);
                piece.EchoAgain = words.Length > 2 ? Share(words[2]) : piece.EchoAgain;
                break;
            case "order": piece.Order = [.. words[1..].Select(name => (name, line))]; break;
            case "chords": ReadChords(words[1..]); break;
            default: throw Unknown("setting", words[0], ["tempo", "beats", "swing", "level", "room", "echo", "order", "chords", "section"]);
        }
    }

    void ReadChords(string[] words)
    {
        if (section == null || !piece!.IsTune)
            throw Wrong("Chords belong to a section of a tune.");
        foreach (var bar in string.Join(' ', words).Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var names = Words(bar);
            foreach (var name in names)
            {
                if (!Pitch.TryReadChord(name, out var chord))
                    throw Wrong($"\"{name}\" is no chord.");
                section.Chords.Add((section.Beats, chord));
                section.Beats += (double)piece.Beats / names.Length;
            }
        }
    }

    void ReadVoice(string[] words, string notes)
    {
        if (section == null)
            throw Wrong(piece == null ? "Notes belong to a sound or a tune." : "The notes of a tune belong to a section.");
        if (!instruments.TryGetValue(words[0], out var instrument))
            throw Unknown("instrument", words[0], [.. instruments.Keys]);
        voice = new Voice(instrument, Length(Argument(words, 1, "the length of a step, such as 1/8 or 60ms")), piece!.IsTune ? piece.Beats : 0);
        for (var i = 2; i < words.Length; i += 2)
        {
            var value = Argument(words, i + 1, $"a value for \"{words[i]}\"");
            switch (words[i])
            {
                case "at": voice.Start = Length(value); break;
                case "from": voice.From = NoteName(value); break;
                case "around": (voice.From, voice.Close) = (NoteName(value), true); break;
                default: throw Unknown("word", words[i], ["at", "from", "around"]);
            }
        }
        if (voice.From >= 0 && section.Chords.Count == 0)
            throw Wrong("The steps of a chord need a line of chords above them.");
        section.Voices.Add((voice, line));
        voice.Read(notes, this);
    }

    void FinishPiece()
    {
        if (piece is { } finished)
            scores.AddRange(finished.Write(this));
        (piece, section, voice) = (null, null, null);
    }
}
