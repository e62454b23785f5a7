using System.Xml.Linq;

namespace Willowmend.ContentBuilder.Art;

/// <summary>Reads a sprite, or what lies on or under one. What a sprite leaves out, the file's root may say for all.</summary>
sealed class Declaration(SourceFile file, XElement element, JobOutput output) : ElementReader(file, element, output)
{
    internal string Name => Text("name") ?? "";

    /// <summary>Widths of edges: one for all, or left, bottom, right and top.</summary>
    internal Edges Edges(string name)
    {
        if (Text(name) is not { } text)
            return default;
        var numbers = Numbers(name, text, 1, 4);
        if (numbers is [var left, var bottom, var right, var top])
            return new(left, bottom, right, top);
        if (numbers.Length != 1)
            Wrong(name, $"\"{text}\" should be one number or four: left, bottom, right, top.");
        return new(numbers[0], numbers[0], numbers[0], numbers[0]);
    }

    /// <summary>Names with values: "main=green edge=#104010".</summary>
    internal Dictionary<string, string> Pairs(string name)
    {
        var pairs = new Dictionary<string, string>();
        foreach (var word in (Text(name) ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (word.Split('=') is not [var key, var value] || !pairs.TryAdd(key, value))
                Wrong(name, $"\"{word}\" is not a new name with its value, such as \"main=green\".");
        return pairs;
    }

    protected override XAttribute? Find(string name) =>
        base.Find(name) ?? (Element.Name == "Sprite" ? Element.Document!.Root!.Attribute(name) : null);
}
