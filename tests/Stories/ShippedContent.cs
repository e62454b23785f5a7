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
        var whole = ServerContent.Shipped(name);
        var (built, own, tables) = (BuiltContent.Find()!, In(folder), Path.GetDirectoryName(name)!);
        Link(built, own, except: Bundles);
        Link(Path.Combine(built, Bundles), Path.Combine(own, Bundles), except: tables);
        Link(Path.Combine(built, Bundles, tables), Path.Combine(own, Bundles, tables), except: Path.GetFileName(name));
        if (how != "missing")
            File.WriteAllBytes(Path.Combine(own, Bundles, name), how switch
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
        if (JsonNode.Parse(table) is not JsonArray rows)
            return table;
        rows.RemoveRange(rows.Count / 2, rows.Count - rows.Count / 2);
        return Encoding.UTF8.GetBytes(rows.ToJsonString());
    }

    static void Link(string from, string to, string except)
    {
        Directory.CreateDirectory(to);
        foreach (var entry in new DirectoryInfo(from).EnumerateFileSystemInfos().Where(entry => entry.Name != except))
            File.CreateSymbolicLink(Path.Combine(to, entry.Name), entry.FullName);
    }
}
