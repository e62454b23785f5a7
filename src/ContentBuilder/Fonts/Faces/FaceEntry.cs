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
        try { return FaceBaker.Bake(source.ReadBytes(), (int)entry.Number("pixels"), Signs, entry.Number("scale", 1)); }
        catch (Exception error) when (error is ArgumentException or InvalidDataException) { throw entry.Wrong(error.Message); }
    }

    /// <summary>All that the baked face depends on besides its font file.</summary>
    public override string ToString() => entry.ToString();
}
