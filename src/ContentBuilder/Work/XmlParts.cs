using System.Xml;
using System.Xml.Linq;

namespace Willowmend.ContentBuilder;

/// <summary>Lines and names of elements, for messages about them.</summary>
public static class XmlParts
{
    sealed record Mark(int Line);

    /// <summary>The line on which an element or attribute begins. An attribute made later has its element's.</summary>
    public static int Line(this XObject part) =>
        part.Annotation<Mark>()?.Line ?? (((IXmlLineInfo)part).LineNumber is > 0 and var line ? line : part is XAttribute { Parent: { } owner } ? owner.Line() : 0);

    /// <summary>Says on which line faults of this element are told.</summary>
    public static void SetLine(this XElement element, int line)
    {
        element.RemoveAnnotations<Mark>();
        element.AddAnnotation(new Mark(line));
    }

    /// <summary>A copy whose elements remember the lines of the original's.</summary>
    public static XElement CopyWithLines(this XElement original)
    {
        var copy = new XElement(original);
        foreach (var (from, to) in original.DescendantsAndSelf().Zip(copy.DescendantsAndSelf()))
            to.SetLine(from.Line());
        return copy;
    }

    /// <summary>The attributes that are not among the known ones, and what to say about each.</summary>
    public static IEnumerable<(XAttribute Attribute, string Message)> UnknownAttributes(this XElement element, IReadOnlyCollection<string> known) =>
        from attribute in element.Attributes()
        let name = attribute.Name.LocalName
        where !known.Contains(name)
        select (attribute, $"<{element.Name}> has no attribute \"{name}\".{Names.Hint(name, known)}");
}
