using System.Numerics;

namespace Willowmend.ContentBuilder.Motion;

/// <summary>Reads values over time, written as "0: 1; 0.2: 1.1 BackOut": a time, a value and, if wanted, the ease of the way to it.</summary>
static class KeyText
{
    /// <summary>Reads an attribute's keys; what a value looks like depends on what it changes.</summary>
    internal static Key[] Read(ElementReader track, string attribute, TrackKind kind) =>
        Read(track, attribute, text => ReadEased(track, attribute, kind, text));

    /// <summary>Reads keys whose values are names, and puts these into a list that the values count in.</summary>
    internal static Key[] ReadNames(ElementReader track, string attribute, List<string> names) => Read(track, attribute, text =>
    {
        if (!names.Contains(text))
            names.Add(text);
        return (new(names.IndexOf(text)), Ease.Linear);
    });

    static Key[] Read(ElementReader track, string attribute, Func<string, (Vector4, Ease)> read)
    {
        var keys = new List<Key>();
        foreach (var text in track.Needed(attribute).Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (text.Split(':', StringSplitOptions.TrimEntries) is not [var time, var value])
            {
                track.Error($"{attribute}: \"{text}\" is not written as \"time: value\".");
                continue;
            }
            var (target, ease) = read(value);
            var key = new Key(track.Numbers(attribute, time, 1, 1)[0], target, ease);
            if (keys.Count > 0 && key.Time < keys[^1].Time)
                track.Error($"{attribute}: {key.Time} comes after {keys[^1].Time}.");
            keys.Add(key);
        }
        return keys.Count > 0 ? [.. keys] : [default];
    }

    static (Vector4, Ease) ReadEased(ElementReader track, string attribute, TrackKind kind, string text) =>
        text.LastIndexOf(' ') is > 0 and var end && char.IsLetter(text[end + 1])
            ? (ReadValue(track, attribute, kind, text[..end]), track.Name<Ease>(attribute, text[(end + 1)..]))
            : (ReadValue(track, attribute, kind, text), Ease.Smooth);

    static Vector4 ReadValue(ElementReader track, string attribute, TrackKind kind, string text)
    {
        switch (kind)
        {
            case TrackKind.Show:
                return new(track.Flag(attribute, text) ? 1 : 0);
            case TrackKind.Tint:
                return track.Color(attribute, text).Vector;
            case TrackKind.Fade:
                return new(track.Numbers(attribute, text, 1, 1)[0]);
        }
        var numbers = track.Numbers(attribute, text, kind == TrackKind.Move ? 2 : 1, 3);
        return (kind, numbers) switch
        {
            (_, [var x, var y, var z]) => new(x, y, z, 0),
            (TrackKind.Turn, [var z]) => new(0, 0, z, 0),
            (TrackKind.Scale, [var all]) => new(all, all, 1, 0),
            (TrackKind.Scale, [var x, var y]) => new(x, y, 1, 0),
            (_, [var x, var y]) => new(x, y, 0, 0),
            _ => default,
        };
    }
}
