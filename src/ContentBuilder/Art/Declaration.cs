using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Willowmend.ContentBuilder.Art;

/// <summary>
/// Reads the attributes of one element of a declaration file; what it leaves out, the file's root may give for all.
/// Faults are reported with their line, and reading goes on with the usual value.
/// </summary>
public sealed class Declaration(SourceFile file, XElement element, JobOutput output)
{
    public SourceFile File { get; } = file;
    public XElement Element { get; } = element;

    public bool Has(string attribute) => Find(attribute) != null;

    public string Text(string attribute, string otherwise = "") => Find(attribute)?.Value ?? otherwise;

    public bool Flag(string attribute) => Text(attribute, "false") switch
    {
        "true" => true,
        "false" => false,
        _ => Wrong<bool>(attribute, "true or false"),
    };

    public float Number(string attribute, float otherwise) => Numbers(attribute, otherwise)[0];

    /// <summary>Two numbers; one alone counts for both.</summary>
    public Vector2 Pair(string attribute, Vector2 otherwise)
    {
        var numbers = Numbers(attribute, otherwise.X, otherwise.Y);
        return new(numbers[0], numbers[^1]);
    }

    /// <summary>Widths of edges: one for all, or left, bottom, right and top.</summary>
    public Edges Edges(string attribute) => Numbers(attribute, 0) switch
    {
        [var all] => new(all, all, all, all),
        [var left, var bottom, var right, var top] => new(left, bottom, right, top),
        _ => Wrong<Edges>(attribute, "one number or four: left, bottom, right, top"),
    };

    /// <summary>Names with values: "main=green edge=#104010".</summary>
    public Dictionary<string, string> Pairs(string attribute) => Text(attribute).Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Select(pair => pair.Split('=')).Where(pair => pair.Length == 2 || Wrong<bool>(attribute, "names with values, such as main=green"))
        .ToDictionary(pair => pair[0], pair => pair[1]);

    /// <summary>Reports every attribute that is not among the known ones.</summary>
    public void CheckNames(params string[] known)
    {
        foreach (var (attribute, message) in Element.UnknownAttributes(known))
            output.Error(File, attribute, message);
    }

    public void Error(string message) => output.Error(File, Element, message);

    XAttribute? Find(string attribute) => Element.Attribute(attribute) ?? (Element.Name == "Sprite" ? Element.Document!.Root!.Attribute(attribute) : null);

    float[] Numbers(string attribute, params float[] otherwise)
    {
        if (Find(attribute) is not { } found)
            return otherwise;
        var parts = found.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                return Wrong<float[]>(attribute, "numbers") ?? otherwise;
        return numbers.Length > 0 ? numbers : otherwise;
    }

    T? Wrong<T>(string attribute, string wanted)
    {
        output.Error(File, Find(attribute) ?? (XObject)Element, $"{attribute}=\"{Text(attribute)}\" should be {wanted}.");
        return default;
    }
}
