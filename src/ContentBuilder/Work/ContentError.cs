using System.Xml;
using System.Xml.Linq;

namespace Willowmend.ContentBuilder;

/// <summary>What is wrong in a source file, and where.</summary>
public sealed record ContentError(string File, int Line, string Message)
{
    /// <summary>The form that editors and the build tool turn into a link.</summary>
    public override string ToString() => $"{File}({Line}): error: {Message}";
}

/// <summary>Ends a job whose source is too damaged to go on; smaller faults are collected by <see cref="JobOutput.Error"/>.</summary>
public sealed class ContentException(ContentError error) : Exception(error.ToString())
{
    public ContentError Error { get; } = error;
}

public static class XmlLines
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
}
