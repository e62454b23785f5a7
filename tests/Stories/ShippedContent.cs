using System.Text;
using System.Text.Json.Nodes;

namespace Willowmend.Stories;

/// <summary>A program whose own files are not what was built, as after an installation that was cut short, or on a failing disk.</summary>
static class ShippedContent
{
    const string Bundles = "assetpack";

    /// <summary>Where a story has such content, if it has any.</summary>
    /// <param name="folder">The folder of the story.</param>
    public static string In(string folder) => Path.Combine(folder, "program");

    /// <summary>Damages a bundle of tables, such as "configs/merge.ab", for the next start. All others are whole.</summary>
    public static void Damage(string folder, string name, string how)
    {
        Mend(folder);
        LinkAllBut($"{Bundles}/{name}".Split('/'), BuiltContent.Find()!, In(folder));
        var whole = ServerContent.Shipped(name);
        if (how != "missing")
            File.WriteAllBytes(Path.Combine(In(folder), Bundles, name), how switch
            {
                "cut short" => whole[..(whole.Length / 2)],
                "zeroed" => new byte[whole.Length],
                "with half of its rows" => Bundle.Pack(ServerContent.Things(new(whole)).Select(static table => table with { Bytes = Halve(table.Bytes) })),
                _ => throw new ArgumentException(how),
            });
    }

    /// <summary>The program was installed again.</summary>
    public static void Mend(string folder)
    {
        if (Directory.Exists(In(folder)))
            Directory.Delete(In(folder), recursive: true);
    }

    static byte[] Halve(byte[] table)
    {
        var read = JsonNode.Parse(table)!;
        foreach (var rows in read is JsonObject tables ? tables.Select(static one => one.Value).OfType<JsonArray>() : [read.AsArray()])
            rows.RemoveRange(rows.Count / 2, rows.Count - rows.Count / 2);
        return Encoding.UTF8.GetBytes(read.ToJsonString());
    }

    /// <summary>Fills a folder with links to what is in another one, but for the file at the end of a path.</summary>
    static void LinkAllBut(ReadOnlySpan<string> path, string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var entry in new DirectoryInfo(from).EnumerateFileSystemInfos())
            if (entry.Name != path[0])
                File.CreateSymbolicLink(Path.Combine(to, entry.Name), entry.FullName);
        if (path.Length > 1)
            LinkAllBut(path[1..], Path.Combine(from, path[0]), Path.Combine(to, path[0]));
    }
}
