using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Willowmend.Stories;

/// <summary>Content that a server offers and that is newer than what the program ships with.</summary>
static class ServerContent
{
    const string Merge = "configs/merge.ab", Version = "v1_0_1";

    /// <summary>Adds a thing for the board that is like another one.</summary>
    /// <param name="folder">The folder of the story.</param>
    public static void AddThing(string folder, int id, int like)
    {
        var shipped = Bundle.Open(Path.Combine(BuiltContent.Find()!, "assetpack", Merge));
        var bundle = Bundle.Pack(shipped.Entries.Select(entry => (entry.Kind, entry.Name, Bytes: shipped.Find(entry.Kind, entry.Name)!.Value.ToArray()))
            .Select(table => table.Name == "mergeitem" ? table with { Bytes = WithThing(table.Bytes, id, like) } : table));

        Offer(folder, Merge, bundle);
    }

    /// <summary>Has a newer bundle that holds the same as the one that ships with the program.</summary>
    public static void Renew(string folder, string name) => Offer(folder, name, File.ReadAllBytes(Path.Combine(BuiltContent.Find()!, "assetpack", name)));

    static void Offer(string folder, string name, byte[] bundle)
    {
        var list = JsonNode.Parse(Bundle.Open(Path.Combine(BuiltContent.Find()!, "builtin", "versionfile.ab")).Find("text", "Version")!.Value.Span)!;
        list["Version"] = Version;
        var entry = list["ResGroups"]!.AsObject().Select(group => group.Value!["AssetBundles"]![name]).First(static one => one != null)!;
        (entry["HashString"], entry["Md5"]) = ("newer", Convert.ToHexStringLower(MD5.HashData(bundle)));

        var content = Path.Combine(folder, "server", "content", "android");
        WholeFile.Write(Path.Combine(content, Version, name), bundle);
        WholeFile.Write(Path.Combine(content, "Version.1.txt"), list.ToJsonString());
    }

    static byte[] WithThing(byte[] table, int id, int like)
    {
        var rows = JsonNode.Parse(table)!.AsArray();
        var row = rows.First(row => (int)row!["id"]! == like)!.DeepClone();
        row["id"] = id;
        rows.Add(row);
        return Encoding.UTF8.GetBytes(rows.ToJsonString());
    }
}
