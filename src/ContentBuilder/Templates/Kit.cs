using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Willowmend.ContentBuilder.Templates;

/// <summary>An element of a template after the kit was applied, with the file that it stands in.</summary>
sealed record Piece(XElement Element, SourceFile File, IReadOnlyList<Piece> Children);

/// <summary>Where an attribute was written, and on which element: what a template fills into a part stands in the template.</summary>
sealed record Origin(SourceFile File, int Line, string Element)
{
    /// <summary>The attributes of the parts that it was passed on by.</summary>
    internal IEnumerable<string> Passed { get; init; } = [];

    internal static Origin Of(XAttribute attribute, SourceFile file) =>
        attribute.Annotation<Origin>() ?? new(file, attribute.Line(), attribute.Parent!.Name.LocalName);

    internal void Mark(XAttribute attribute)
    {
        attribute.RemoveAnnotations<Origin>();
        attribute.AddAnnotation(this);
    }
}

/// <summary>
/// The ready parts that windows are built from:
/// <code>
/// &lt;Part name="GreenButton" text="" size="240 100"&gt;
///   &lt;Image with="Button" sprite="Common_Button_Green" size="{size}"&gt;
///     &lt;Label name="Text" text="{text}"/&gt;
///     &lt;Slot/&gt;
///   &lt;/Image&gt;
/// &lt;/Part&gt;
/// </code>
/// What a template writes on the part fills its own attributes; any other attribute goes to the part's element. Children
/// take the place of the slot, or come last. An element with an empty "if" is left out, and "with" adds to what the part has.
/// </summary>
sealed partial class Kit
{
    const int DeepestNesting = 20;

    readonly Dictionary<string, (XElement Part, SourceFile File)> parts = [];
    readonly JobOutput output;

    internal Kit(IEnumerable<SourceFile> files, JobOutput output)
    {
        this.output = output;
        foreach (var file in files)
            foreach (var part in file.ReadXml().Elements())
                Add(part, file);
    }

    internal Piece Expand(XElement element, SourceFile file) => Expand(element, file, [], 0).Single();

    void Add(XElement part, SourceFile file)
    {
        var name = part.Attribute("name")?.Value ?? "";
        if (part.Name != "Part" || name == "" || part.Elements().Count() != 1)
            output.Error(file, part, "A kit file holds <Part name=\"...\"> elements with one element in each.");
        else if (!parts.TryAdd(name, (part, file)))
            output.Error(file, part, $"There are two parts \"{name}\".");
    }

    /// <param name="slot">What takes the place of a slot.</param>
    List<Piece> Expand(XElement element, SourceFile file, IReadOnlyList<Piece> slot, int depth)
    {
        var name = element.Name.LocalName;
        if (name == "Slot")
            return [.. slot];
        if (element.Attribute("if") is { } condition)
        {
            if (condition.Value.Trim() == "")
                return [];
            condition.Remove();
        }
        var children = element.Elements().SelectMany(child => Expand(child, file, slot, depth)).ToList();
        if (!parts.TryGetValue(name, out var known))
        {
            if (ComponentKind.Named(name) == null && name != "Object")
                output.Error(file, element, $"There is no part or component <{name}>.{Names.Hint(name, parts.Keys.Concat(ComponentKind.Names))}");
            return [new(element, file, children)];
        }
        if (depth == DeepestNesting)
            throw new ContentException(new(file.Path, element.Line(), $"The part <{name}> contains itself."));
        return [Fill(element, file, known.Part, known.File, children, depth)];
    }

    Piece Fill(XElement use, SourceFile useFile, XElement part, SourceFile partFile, List<Piece> children, int depth)
    {
        var own = part.Attributes().Where(attribute => attribute.Name != "name").ToDictionary(attribute => attribute.Name.LocalName);
        var body = part.Elements().Single().CopyWithLines();
        foreach (var (from, to) in part.Elements().Single().DescendantsAndSelf().Attributes().Zip(body.DescendantsAndSelf().Attributes()))
            Origin.Of(from, partFile).Mark(to);
        var others = new List<XAttribute>();
        foreach (var attribute in use.Attributes())
            if (own.ContainsKey(attribute.Name.LocalName))
                own[attribute.Name.LocalName] = attribute;
            else
                others.Add(attribute);
        foreach (var attribute in body.DescendantsAndSelf().Attributes())
            attribute.Value = Placeholder().Replace(attribute.Value, match => Filled(attribute, match.Groups[1].Value));
        foreach (var attribute in others)
        {
            body.SetAttributeValue(attribute.Name, attribute.Name == "with" ? Both(body.Attribute("with")?.Value, attribute.Value) : attribute.Value);
            var origin = Origin.Of(attribute, useFile);
            (origin with { Passed = [.. origin.Passed, .. own.Keys] }).Mark(body.Attribute(attribute.Name)!);
        }

        var hasSlot = body.Descendants("Slot").Any();
        body.SetLine(use.Line());
        var made = Expand(body, partFile, children, depth + 1).Single() with { File = useFile };
        return hasSlot ? made : made with { Children = [.. made.Children, .. children] };

        string Filled(XAttribute attribute, string name)
        {
            if (own.TryGetValue(name, out var value))
            {
                if (value.Parent == use)
                    Origin.Of(value, useFile).Mark(attribute);
                return value.Value;
            }
            output.Error(partFile, part, $"The part has no attribute \"{name}\" for {{{name}}}.{Names.Hint(name, own.Keys)}");
            return "";
        }
    }

    /// <summary>The components that a part brings and those that are added to it, each once.</summary>
    static string Both(string? brought, string added) => string.Join(' ', $"{brought} {added}".Split(' ', StringSplitOptions.RemoveEmptyEntries).Distinct());

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Placeholder();
}
