namespace Willowmend.Tests;

/// <summary>What a program that is killed now leaves in some folders.</summary>
sealed class Disk
{
    readonly string[] folders;
    readonly Dictionary<string, byte[]> files;

    Disk(string[] folders, Dictionary<string, byte[]> files) => (this.folders, this.files) = (folders, files);

    /// <summary>Looks twice: a write that is under way would tear the picture.</summary>
    public static Disk Read(params string[] folders)
    {
        while (true)
            try
            {
                var (first, second) = (FilesIn(folders), FilesIn(folders));
                if (first.Count == second.Count && first.All(file => second.TryGetValue(file.Key, out var bytes) && bytes.AsSpan().SequenceEqual(file.Value)))
                    return new(folders, second);
            }
            catch (IOException) { }
    }

    /// <summary>Undoes what was written since.</summary>
    public void PutBack()
    {
        foreach (var file in Names(folders))
            File.Delete(file);
        foreach (var (file, bytes) in files)
            File.WriteAllBytes(file, bytes);
    }

    static Dictionary<string, byte[]> FilesIn(string[] folders) => Names(folders).ToDictionary(file => file, File.ReadAllBytes);

    static IEnumerable<string> Names(string[] folders) =>
        folders.Where(Directory.Exists).SelectMany(folder => Directory.GetFiles(folder, "*", SearchOption.AllDirectories));
}
