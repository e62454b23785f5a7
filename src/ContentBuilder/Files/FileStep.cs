namespace Willowmend.ContentBuilder.Files;

/// <summary>Takes every file below content/files as it is: "files/Settings/Credits.txt" becomes the text "Settings/Credits", a PNG file a texture.</summary>
public sealed class FileStep : Step
{
    public override IEnumerable<Job> Plan(Sources sources)
    {
        foreach (var file in sources.Find("files"))
            yield return new(file.Path, [file], output => output.Add(file.PathBelow("files"),
                file.Path.EndsWith(".png", StringComparison.Ordinal) ? PictureFile.Read(file.Name, file.ReadBytes()) : new TextFile(file.ReadBytes())));
    }
}
