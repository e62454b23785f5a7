using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Willowmend.ContentBuilder;

/// <summary>
/// Reads the attributes of one element while a job runs: says with file and line what is wrong with them, and goes on to find
/// more. See <see cref="StrictReader"/> for what stops at the first fault.
/// </summary>
class ElementReader(SourceFile file, XElement element, JobOutput output)
{
    readonly HashSet<string> asked = [];

    internal SourceFile File => file;
    internal XElement Element => element;

    /// <summary>The readers of all elements below this one.</summary>
    internal IEnumerable<ElementReader> Children => element.Elements().Select(child => new ElementReader(file, child, output));

    internal string? Text(string name)
    {
        asked.Add(name);
        return Find(name)?.Value.Trim();
    }

    internal string Needed(string name)
    {
        if (Text(name) is { Length: > 0 } text)
            return text;
        Error($"<{element.Name}> needs the attribute \"{name}\".");
        return "";
    }

    internal float Number(string name, float without) => Text(name) is { } text ? Numbers(name, text, 1, 1)[0] : without;

    internal Vector2 Point(string name, Vector2 without)
    {
        if (Text(name) is not { } text)
            return without;
        var numbers = Numbers(name, text, 1, 2);
        return new(numbers[0], numbers[^1]);
    }

    internal bool Flag(string name) => Text(name) is { } text && Flag(name, text);

    internal bool Flag(string name, string text)
    {
        if (text is not ("yes" or "no"))
            Wrong(name, $"\"{text}\" is neither \"yes\" nor \"no\".");
        return text == "yes";
    }

    internal Color Color(string name, string text)
    {
        if (!Engine.Color.TryParse(text, out var color))
            Wrong(name, $"\"{text}\" is no colour; write it as #RRGGBB or #RRGGBBAA.");
        return color;
    }

    internal T Name<T>(string name, T without) where T : struct, Enum => Text(name) is { } text ? Name<T>(name, text) : without;

    internal T Name<T>(string name, string text) where T : struct, Enum
    {
        if (char.IsLetter(text.FirstOrDefault()) && Enum.TryParse<T>(text, out var value))
            return value;
        Wrong(name, $"\"{text}\" is not known.{Names.Hint(text, Enum.GetNames<T>())}");
        return default;
    }

    /// <summary>True when a list has the name; else reports it with the nearest right one.</summary>
    internal bool Check(string list, string name) => output.Check(list, name, file, element.Line());

    /// <summary>Numbers with blanks between them; always at least one, whatever the text.</summary>
    internal float[] Numbers(string name, string text, int least, int most)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[Math.Max(1, parts.Length)];
        var isRight = parts.Length >= least && parts.Length <= most;
        for (var i = 0; i < parts.Length; i++)
            isRight &= float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]);
        if (!isRight)
            Wrong(name, $"\"{text}\" should be {(least == most ? $"{least}" : $"{least} to {most}")} numbers.");
        return numbers;
    }

    /// <summary>Reports the attributes that nobody asked for. Call it when the element is read.</summary>
    internal void Finish() => CheckNames(asked);

    /// <summary>Reports the attributes that are not among the known ones.</summary>
    internal void CheckNames(IReadOnlyCollection<string> known)
    {
        foreach (var (attribute, message) in element.UnknownAttributes(known))
            output.Error(file, attribute, message);
    }

    internal void Unknown(params string[] known) => Error($"<{element.Name}> is not known here.{Names.Hint(element.Name.LocalName, known)}");

    internal void Error(string message) => output.Error(file, element, message);

    /// <summary>Reports what an attribute holds, on its own line.</summary>
    protected void Wrong(string name, string message) => output.Error(file, Find(name) ?? (XObject)element, $"{name}: {message}");

    protected virtual XAttribute? Find(string name) => element.Attribute(name);
}
