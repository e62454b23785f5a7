using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Willowmend.ContentBuilder;

/// <summary>A file that content is made from.</summary>
public sealed class SourceFile
{
    readonly string fullPath;
    readonly Lazy<string> hash;

    internal SourceFile(string path, string fullPath, Func<string>? hash = null)
    {
        (Path, this.fullPath) = (path, fullPath);
        this.hash = new(hash ?? (() => Digest.Of(ReadBytes())));
    }

    /// <summary>The path from the repository's root, with "/" between its parts, as messages show it.</summary>
    public string Path { get; }

    /// <summary>The file's name without folders and extension.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    /// <summary>Changes whenever the content does.</summary>
    public string Hash => hash.Value;

    /// <summary>The path below a folder of content/ and without extension: what the asset made from this file is usually called.</summary>
    public string PathBelow(string folder)
    {
        var start = $"content/{folder}/";
        if (!Path.StartsWith(start, StringComparison.Ordinal))
            throw new ArgumentException($"{Path} does not lie in {start}");
        return System.IO.Path.ChangeExtension(Path[start.Length..], null);
    }

    public byte[] ReadBytes() => File.ReadAllBytes(fullPath);

    /// <summary>The file as UTF-8 text, without a byte-order mark.</summary>
    public string ReadText() => File.ReadAllText(fullPath, Encoding.UTF8);

    /// <summary>The root element, whose parts know their lines. Damaged XML is an error with its line.</summary>
    public XElement ReadXml()
    {
        try { return XDocument.Parse(ReadText(), LoadOptions.SetLineInfo | LoadOptions.PreserveWhitespace).Root!; }
        catch (XmlException error) { throw new ContentException(new(Path, error.LineNumber, error.Message)); }
    }

    public override string ToString() => Path;
}
