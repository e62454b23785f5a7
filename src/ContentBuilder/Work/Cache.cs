namespace Willowmend.ContentBuilder;

/// <summary>Keeps results between builds, by names that say all they depend on.</summary>
sealed class Cache
{
    static readonly TimeSpan keptUnused = TimeSpan.FromDays(3);

    readonly string folder;
    readonly DateTime started = DateTime.UtcNow;

    internal Cache(string folder) => Directory.CreateDirectory(this.folder = folder);

    internal byte[]? Read(string name) => Has(name) ? File.ReadAllBytes(PathOf(name)) : null;

    internal string PathOf(string name) => Path.Combine(folder, name);

    /// <summary>Also marks the result as used.</summary>
    internal bool Has(string name)
    {
        var file = new FileInfo(PathOf(name));
        if (!file.Exists)
            return false;
        if (started - file.LastWriteTimeUtc > keptUnused / 3)
            file.LastWriteTimeUtc = started;
        return true;
    }

    internal void Write(string name, byte[] bytes) => WholeFile.Write(PathOf(name), bytes);

    /// <summary>Deletes what no build has used for some days.</summary>
    internal void Prune()
    {
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles())
            if (started - file.LastWriteTimeUtc > keptUnused)
                file.Delete();
    }
}
