namespace Willowmend.ContentBuilder.Files;

/// <summary>
/// Takes every file below content/files as it is: "files/Settings/Credits.txt" becomes the text "Settings/Credits". The
/// game's settings lie in content/settings.
/// </summary>
public sealed class FileStep : Step
{
    public override IEnumerable<Job> Plan(Sources sources) =>
        Take(sources, "files", "").Concat(Take(sources, "settings", "Settings/"));

    static IEnumerable<Job> Take(Sources sources, string folder, string target)
    {
        foreach (var file in sources.Find(folder))
            yield return new(file.Path, [file], output => output.Add(target + file.PathBelow(folder), new TextFile(file.ReadBytes())));
    }
}
