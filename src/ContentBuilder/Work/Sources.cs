namespace Willowmend.ContentBuilder;

/// <summary>The source files below content/ and in the packages that content/package.json names.</summary>
public sealed class Sources
{
    readonly string content;
    readonly Dictionary<string, SourceFile> files;

    internal Sources(string repository, Packages packages)
    {
        content = Path.Combine(repository, "content");
        Packages = packages;
        files = Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories)
            .Select(file => new SourceFile("content/" + Path.GetRelativePath(content, file).Replace('\\', '/'), file))
            .Where(file => !file.Path.Contains("/."))
            .OrderBy(file => file.Path, StringComparer.Ordinal)
            .ToDictionary(file => file.Path);
    }

    public Packages Packages { get; }

    /// <summary>All files below a folder of content/, its sub-folders' too, in the order of their paths.</summary>
    public IEnumerable<SourceFile> Find(string folder, string extension = "") =>
        files.Values.Where(file => file.Path.StartsWith($"content/{folder}/", StringComparison.Ordinal)
            && file.Path.EndsWith(extension, StringComparison.OrdinalIgnoreCase));

    /// <summary>One file by its path below content/, or null.</summary>
    public SourceFile? Get(string path) => files.GetValueOrDefault("content/" + path);

    /// <summary>One file by its path below content/, without which nothing can be built.</summary>
    public SourceFile Needed(string path) => Get(path) ?? throw new ContentException(new("content/" + path, 1, "The file is missing."));
}
