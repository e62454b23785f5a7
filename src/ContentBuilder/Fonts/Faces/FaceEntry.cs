using System.Text;

namespace Willowmend.ContentBuilder.Fonts.Faces;

/// <summary>Which signs of which font file are baked, and how fine.</summary>
sealed class FaceEntry(StrictReader entry)
{
    internal string Name { get; } = entry.Text("name");
    internal string Package { get; } = entry.Text("package");
    internal string File { get; } = entry.Text("file");
    internal int[] Signs { get; } = entry.Ranges("signs");

    internal FontFace Bake(SourceFile source)
    {
        try { return FaceBaker.Bake(source.ReadBytes(), (int)entry.Number("pixels"), BakedSigns(), entry.Number("scale", 1)); }
        catch (Exception error) when (error is ArgumentException or InvalidDataException) { throw entry.Wrong(error.Message); }
    }

    /// <summary>The signs of the ranges, or those of them that an old character set has, which are the common ones.</summary>
    IEnumerable<int> BakedSigns()
    {
        var signs = Signs.Chunk(2).SelectMany(range => Enumerable.Range(range[0], range[1] - range[0] + 1));
        if (entry.Words("set") is not [var set])
            return signs;
        var encoding = CodePagesEncodingProvider.Instance.GetEncoding(set) ?? throw entry.Wrong($"There is no character set \"{set}\".");
        return signs.Where(sign => encoding.GetString(encoding.GetBytes(((char)sign).ToString())) == ((char)sign).ToString());
    }

    /// <summary>All that the baked face depends on besides its font file.</summary>
    public override string ToString() => entry.ToString();
}
