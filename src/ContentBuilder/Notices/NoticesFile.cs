using System.Text;
using System.Text.Json;
using System.Xml.Linq;

namespace Willowmend.ContentBuilder.Notices;

/// <summary>
/// Names what others made and the published game carries: libraries, fonts and pictures, each with the licence under which its makers
/// give it. All of it comes from the packages.
/// </summary>
public static class NoticesFile
{
    /// <summary>Packages that say nowhere in themselves under which licence they stand.</summary>
    static readonly Dictionary<string, string> unsaid = new() { ["K4os.Compression.LZ4"] = "MIT", ["StbImageWriteSharp"] = "MIT" };

    /// <param name="carried">Files that the program takes from NuGet packages, or the folders of those.</param>
    public static void Write(string path, string repository, IEnumerable<string> carried)
    {
        var folders = carried.Select(PackageOf).OfType<string>().Distinct();
        var works = folders.Select(ReadLibrary).Concat(ReadArt(repository)).OrderBy(work => work.Name, StringComparer.OrdinalIgnoreCase);
        var text = new StringBuilder("Willowmend carries works of others, under these licences.\n");
        // Packages of one maker mostly share their texts.
        foreach (var alike in works.GroupBy(work => work.Licence))
            text.Append($"\n{new string('-', 80)}\n{string.Join('\n', alike.Select(work => work.Name))}\n\n{alike.Key}\n");
        File.WriteAllText(path, text.ToString());
    }

    /// <summary>The folder above a file in which its package describes itself.</summary>
    static string? PackageOf(string file)
    {
        var folder = file;
        while (folder != null && !(Directory.Exists(folder) && Directory.EnumerateFiles(folder, "*.nuspec").Any()))
            folder = Path.GetDirectoryName(folder);
        return folder;
    }

    static (string Name, string Licence) ReadLibrary(string folder)
    {
        var package = XDocument.Load(Directory.EnumerateFiles(folder, "*.nuspec").Single()).Root!.Elements().First();
        var name = Read("id")!;
        return ($"{name} {Read("version")}", LicenceIn(folder, name, Read("copyright") ?? $"Copyright {Read("authors")}", Read("license")));

        string? Read(string part) => package.Elements().FirstOrDefault(element => element.Name.LocalName == part)?.Value;
    }

    static IEnumerable<(string Name, string Licence)> ReadArt(string repository)
    {
        using var list = JsonDocument.Parse(File.ReadAllText(Path.Combine(repository, "content", "package.json")));
        foreach (var dependency in list.RootElement.GetProperty("dependencies").EnumerateObject())
        {
            var folder = Path.Combine(repository, "build", "packages", "node_modules", dependency.Name);
            using var package = JsonDocument.Parse(File.ReadAllText(Path.Combine(folder, "package.json")));
            var maker = package.RootElement.GetProperty("author").ToString();
            yield return ($"{dependency.Name} {dependency.Value}", LicenceIn(folder, dependency.Name, $"Copyright {maker}", package.RootElement.GetProperty("license").GetString()));
        }
    }

    /// <summary>The texts that a package brings. Where no licence is among them, the usual text of the one that it names.</summary>
    static string LicenceIn(string folder, string name, string copyright, string? licence)
    {
        var files = Directory.EnumerateFiles(folder).Where(file => Says(file, "licen") || Says(file, "notice")).Order(StringComparer.Ordinal).ToList();
        var texts = files.Select(file => File.ReadAllText(file).ReplaceLineEndings("\n").Trim()).ToList();
        if (!files.Exists(file => Says(file, "licen")))
            texts.Insert(0, $"{copyright}\n\n{UsualText(name, licence)}");
        return string.Join("\n\n", texts);
    }

    static bool Says(string file, string word) => Path.GetFileName(file).Contains(word, StringComparison.OrdinalIgnoreCase);

    static string UsualText(string package, string? licence)
    {
        foreach (var choice in (licence ?? unsaid.GetValueOrDefault(package, "")).Split(" OR "))
            if (typeof(NoticesFile).Assembly.GetManifestResourceStream($"licences/{choice}") is { } text)
                using (var reader = new StreamReader(text))
                    return reader.ReadToEnd().Trim();
        throw new InvalidDataException($"Nobody knows the licence \"{licence}\" of {package}. Put its text into src/ContentBuilder/Notices/Licences.");
    }
}
