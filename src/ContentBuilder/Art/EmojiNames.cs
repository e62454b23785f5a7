/*
 * Builds one index from two packages, the picture files and a table of emoji names, so that a
 * picture is found by its code points or by its name. The constructor fills the index once, and
 * Find only looks up the file and gets it from the package. Both sides have to write code points
 * alike for the names to match: lower-case hex, no leading zeros, no fe0f.
 */
using System.Globalization;
using System.Text.Json;

namespace Willowmend.ContentBuilder.Art;

/// <summary>Finds emoji pictures by their English names ("house with garden", "cook: medium skin tone") or code points ("1f3e1").</summary>
public sealed class EmojiNames
{
    const string Package = "@lobehub/fluent-emoji-3d";
    const string Folder = "assets";

    static readonly Dictionary<string, string> tones = new()
    {
        ["1f3fb"] = "light skin tone",
        ["1f3fc"] = "medium-light skin tone",
        ["1f3fd"] = "medium skin tone",
        ["1f3fe"] = "medium-dark skin tone",
        ["1f3ff"] = "dark skin tone",
    };

    readonly Packages packages;
    readonly Dictionary<string, string> fileOf = new(StringComparer.OrdinalIgnoreCase);

    public EmojiNames(Packages packages)
    {
        this.packages = packages;
        var nameOf = ReadNames(packages.Get("unicode-emoji-json", "data-by-emoji.json")!);
        foreach (var file in packages.List(Package, Folder))
        {
            var code = Path.GetFileNameWithoutExtension(file);
            fileOf[code] = file;
            // A file "00a9-fe0f" gives "a9", just as ReadNames writes it.
            var points = code.Split('-').Select(point => point.TrimStart('0')).Where(point => point != "fe0f").ToList();
            var used = points.Where(tones.ContainsKey).ToList();
            // A picture without a match in the table can still be found by its code, which was
            // entered above.
            if (nameOf.TryGetValue(string.Join('-', points.Except(used)), out var name))
                fileOf[used.Count == 0 ? name : $"{name}: {string.Join(", ", used.Select(tone => tones[tone]))}"] = file;
        }
    }

    public IReadOnlyCollection<string> All => fileOf.Keys;

    /// <summary>
    /// Null for an unknown name; upper and lower case are the same here.
    /// </summary>
    public SourceFile? Find(string name) => fileOf.TryGetValue(name, out var file) ? packages.Get(Package, $"{Folder}/{file}") : null;

    /// <summary>Names by code points, without the one that only asks for a coloured picture.</summary>
    static Dictionary<string, string> ReadNames(SourceFile file)
    {
        // The dictionary is complete before the document is disposed, so nothing reads from it
        // later.
        using var json = JsonDocument.Parse(file.ReadBytes());
        return json.RootElement.EnumerateObject().ToDictionary(
            emoji => string.Join('-', emoji.Name.EnumerateRunes().Select(rune => rune.Value.ToString("x", CultureInfo.InvariantCulture)).Where(point => point != "fe0f")),
            emoji => emoji.Value.GetProperty("name").GetString()!);
    }
}
