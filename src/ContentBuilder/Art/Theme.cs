using System.Text.RegularExpressions;

namespace Willowmend.ContentBuilder.Art;

/// <summary>The colours of content/theme.xml by their names.</summary>
public sealed partial class Theme
{
    readonly Dictionary<string, string> colors = [];

    public Theme(SourceFile file)
    {
        foreach (var element in file.ReadXml().Elements("Color"))
        {
            var (name, value) = ((string?)element.Attribute("name") ?? "", (string?)element.Attribute("value") ?? "");
            if (!Color.TryParse(value, out _))
                throw new ContentException(new(file.Path, element.Line(), $"The colour \"{name}\" has the value \"{value}\"; write it as #RRGGBB."));
            colors[name] = value;
        }
    }

    public IReadOnlyCollection<string> Names => colors.Keys;

    /// <summary>Reads a colour's name or its digits.</summary>
    public bool TryRead(string text, out Color color) => Color.TryParse(colors.GetValueOrDefault(text, text), out color);

    /// <summary>The colours that a text names, with their values.</summary>
    public IEnumerable<string> ColorsIn(string text) =>
        Word().Matches(text).Select(word => word.Value).Distinct().Where(colors.ContainsKey).Select(name => $"{name}={colors[name]}");

    /// <summary>Puts colours in place of "$name". Own names, given with a colour each, go before the theme's.</summary>
    public string Fill(string text, IReadOnlyDictionary<string, string> own, Action<int, string> unknown) => Variable().Replace(text, match =>
    {
        var name = match.Groups[1].Value;
        if (own.TryGetValue(name, out var chosen))
            return colors.GetValueOrDefault(chosen, chosen);
        if (colors.TryGetValue(name, out var color))
            return color;
        unknown(1 + text.AsSpan(0, match.Index).Count('\n'), $"There is no colour \"{name}\".{Engine.Names.Hint(name, colors.Keys)}");
        return "black";
    });

    [GeneratedRegex("[A-Za-z][A-Za-z0-9]*")]
    private static partial Regex Word();

    [GeneratedRegex(@"\$([A-Za-z][A-Za-z0-9]*)")]
    private static partial Regex Variable();
}
