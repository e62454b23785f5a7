using System.Globalization;
using System.Xml.Linq;

namespace Willowmend.ContentBuilder;

/// <summary>Reads the attributes of one element and stops, with file and line, at what is missing or makes no sense.</summary>
sealed class StrictReader(SourceFile file, XElement element)
{
    internal string Text(string name) => element.Attribute(name)?.Value ?? throw Wrong($"<{element.Name}> needs the attribute \"{name}\".");

    internal string[] Words(string name) =>
        element.Attribute(name)?.Value.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) ?? [];

    internal float Number(string name, float usual = 0)
    {
        if (element.Attribute(name)?.Value is not { } text)
            return usual;
        return float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw Wrong($"\"{text}\" is no number.");
    }

    internal Color Color(string name, Color usual)
    {
        if (element.Attribute(name)?.Value is not { } text)
            return usual;
        return Engine.Color.TryParse(text, out var color) ? color : throw Wrong($"\"{text}\" is no colour.");
    }

    /// <summary>Reads "20-24F 2014" as first and last signs in turn.</summary>
    internal int[] Ranges(string name) => [.. Words(name).SelectMany(word =>
    {
        var edges = word.Split('-');
        return edges.Length <= 2
            && Sign(edges[0]) is { } first
            && Sign(edges[^1]) is { } last
            && first <= last
            ? new[] { first, last }
            : throw Wrong($"\"{word}\" is no range of signs.");
    })];

    /// <summary>Stops at an attribute that is not among the known ones.</summary>
    internal void CheckNames(params string[] known)
    {
        foreach (var (_, message) in element.UnknownAttributes(known))
            throw Wrong(message);
    }

    internal ContentException Wrong(string message) => new(new(file.Path, element.Line(), message));

    public override string ToString() => element.ToString();

    static int? Sign(string text) =>
        int.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var sign) ? sign : null;
}
