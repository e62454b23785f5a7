namespace Willowmend.ContentBuilder.Fonts.Faces;

/// <summary>Bakes the font files that content/fonts/fonts.xml names. This takes a while, so it is a step of its own.</summary>
public sealed class FaceStep : Step
{
    /// <summary>Each face has a folder, and so a bundle, of its own.</summary>
    internal static string PathOf(string name) => $"Export/Fonts/Faces/{name}/{name}";

    public override IEnumerable<Job> Plan(Sources sources)
    {
        if (sources.Get("fonts/fonts.xml") is not { } file)
            yield break;
        foreach (var (face, source) in Faces(sources, file))
            yield return new($"face {face.Name}", [source], output => output.Add(PathOf(face.Name), face.Bake(source)))
            {
                Settings = FontFaceBuilder.Version + face,
            };
    }

    /// <summary>All faces of the list with their font files.</summary>
    internal static IEnumerable<(FaceEntry Entry, SourceFile Source)> Faces(Sources sources, SourceFile file)
    {
        foreach (var element in file.ReadXml().Elements("Face"))
        {
            var face = new FaceEntry(new(file, element));
            yield return (face, sources.Packages.Get(face.Package, face.File)
                ?? throw new ContentException(new(file.Path, element.Line(), $"The package {face.Package} has no file \"{face.File}\".")));
        }
    }
}
