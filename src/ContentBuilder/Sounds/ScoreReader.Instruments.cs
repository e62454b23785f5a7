/*
 * Turns one line of text into an Instrument and stores it under its name. ReadInstrument takes the
 * start values from a Timbre or from an instrument read earlier, then passes the record through
 * Set once for each property. Records are copied and not changed, so a model keeps its own values.
 */
namespace Willowmend.ContentBuilder.Sounds;

/// <summary>Reads "instrument NAME = KIND, property value, ...", where the kind may be another instrument.</summary>
public sealed partial class ScoreReader
{
    void ReadInstrument(string text)
    {
        var parts = text.Split('=', 2);
        var name = parts[0].Trim();
        if (parts.Length < 2 || name.Length == 0)
            throw Wrong("An instrument is written as \"instrument NAME = KIND, property value, ...\".");
        var properties = parts[1].Split(',', StringSplitOptions.TrimEntries);
        Instrument? instrument = null;
        // TryParse also accepts numbers such as "3", which the letter test turns away. It fails on
        // empty text, so the first character is only read when there is one. A timbre's name wins
        // over an instrument of the same name.
        if (Enum.TryParse<Timbre>(properties[0], true, out var timbre) && char.IsLetter(properties[0][0]))
            instrument = new(name, timbre);
        else if (instruments.TryGetValue(properties[0], out var model))
            instrument = model with { Name = name };
        else
            throw Unknown("instrument", properties[0], [.. Enum.GetNames<Timbre>().Select(kind => kind.ToLowerInvariant()), .. instruments.Keys]);
        // Applied from left to right, so a repeated property keeps its last value.
        foreach (var property in properties.Skip(1))
            instrument = Set(instrument, Words(property));
        // Stored only once all properties are read, so an instrument may build on its own earlier
        // version.
        instruments[name] = instrument;
    }

    Instrument Set(Instrument instrument, string[] words)
    {
        var value = Argument(words, 1, $"a value for \"{words[0]}\"");
        // Left and right set the same Pan, so the later one wins: "left 0.4" gives -0.4, which
        // Player.Play turns into 1 on the left and 0.6 on the right.
        return words[0] switch
        {
            "decay" => instrument with { Decay = Seconds(value) },
            "attack" => instrument with { Attack = Seconds(value) },
            "release" => instrument with { Release = Seconds(value) },
            "strum" => instrument with { Strum = Seconds(value) },
            "bright" => instrument with { Bright = Share(value) },
            "touch" => instrument with { Touch = Share(value) },
            "room" => instrument with { Room = Share(value) },
            "echo" => instrument with { Echo = Share(value) },
            "vibrato" => instrument with { Vibrato = Share(value) },
            "level" => instrument with { Level = Decibels(value) },
            "pitch" => instrument with { Pitch = NoteName(value) },
            "left" => instrument with { Pan = -Share(value) },
            "right" => instrument with { Pan = Share(value) },
            _ => throw Unknown("property", words[0],
                ["decay", "attack", "release", "strum", "bright", "touch", "room", "echo", "vibrato", "level", "pitch", "left", "right"]),
        };
    }
}
