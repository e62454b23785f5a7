namespace Willowmend.ContentBuilder.Tests;

/// <summary>A small checkout of its own, with source files that a test writes.</summary>
sealed class TestContent : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    public TestContent(string bundles) => Write("bundles.xml", bundles);

    public string Built(string path = "") => Path.Combine(folder, "build/content", path);

    public void Write(string path, string text)
    {
        var file = Path.Combine(folder, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    public void Delete(string path) => File.Delete(Path.Combine(folder, "content", path));

    public BuildReport TryBuild(params Step[] steps) => new Builder(folder, steps).Run();

    /// <summary>Builds and fails the test if the content has a fault.</summary>
    public BuildReport Build(params Step[] steps)
    {
        var report = TryBuild(steps);
        Assert.Empty(report.Errors);
        return report;
    }

    public void Forget() => Directory.Delete(Path.Combine(folder, "build"), recursive: true);

    /// <summary>Every built bundle with its bytes.</summary>
    public Dictionary<string, string> Bundles() => Directory.GetFiles(Built(), "*.ab", SearchOption.AllDirectories)
        .ToDictionary(file => file, file => Convert.ToHexString(File.ReadAllBytes(file)));

    public AssetLibrary Load()
    {
        var library = new AssetLibrary();
        BuiltContent.AddTo(library, Built());
        return library;
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
