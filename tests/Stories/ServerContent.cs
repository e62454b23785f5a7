using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Willowmend.Stories;

/// <summary>Content that a server offers and that is newer than what the program ships with.</summary>
static class ServerContent
{
    const string Merge = "configs/merge.ab", Version = "v1_0_1";

    /// <summary>By which this program asks for content.</summary>
    static string Code => (string)JsonNode.Parse(BuiltIn("settings", "AssetConfigController"))!["VersionCode"]!;

    /// <summary>Adds a thing for the board that is like another one.</summary>
    /// <param name="folder">The folder of the story.</param>
    public static void AddThing(string folder, int id, int like)
    {
        var tables = Things(new Bundle(Shipped(Merge))).Select(table => table.Name == "mergeitem" ? table with { Bytes = WithThing(table.Bytes, id, like) } : table);
        Offer(folder, new() { [Merge] = Bundle.Pack(tables) });
    }

    /// <summary>Has newer bundles that hold the same as those that ship with the program, and one more thing that nobody uses.</summary>
    public static void Renew(string folder, params string[] names) => Offer(folder, names.ToDictionary(static name => name, Newer));

    /// <summary>Has other bundles in the place of some that ship with the program.</summary>
    public static void Offer(string folder, Dictionary<string, byte[]> bundles)
    {
        foreach (var (name, bundle) in bundles)
            WholeFile.Write(FileOf(folder, name), bundle);
        WholeFile.Write(Path.Combine(folder, "server", "content", "android", $"Version.{Code}.txt"), ListOf(Version, bundles));
    }

    /// <summary>Has the server run beside the content build of another release, which differs in one bundle.</summary>
    /// <param name="code">What its programs ask by; null for that of this program.</param>
    public static void Release(string folder, string version, string? code, string name, byte[] bundle)
    {
        var build = BuildOf(folder);
        WholeFile.Write(Path.Combine(build, "assetpack", name), bundle);
        Write("versionfile", "Version", ListOf(version, new() { [name] = bundle }));
        Write("settings", "AssetConfigController", $$"""{"RootVersion":"{{version}}","VersionCode":"{{code ?? Code}}"}""");

        void Write(string file, string text, string value) =>
            WholeFile.Write(Path.Combine(build, "builtin", Bundle.FileOf(file)), Bundle.Pack([("text", text, Encoding.UTF8.GetBytes(value))]));
    }

    /// <summary>The content build that the server of a story runs beside, if that is not the program's own.</summary>
    public static string BuildOf(string folder) => Path.Combine(folder, "build");

    /// <summary>Where the server has a newer bundle.</summary>
    public static string FileOf(string folder, string name) => Path.Combine(folder, "server", "content", "android", Version, name);

    public static byte[] Shipped(string name) => File.ReadAllBytes(Path.Combine(BuiltContent.Find()!, "assetpack", name));

    /// <summary>What <see cref="Renew"/> makes of a bundle.</summary>
    public static byte[] Newer(string name) => Bundle.Pack([.. Things(new Bundle(Shipped(name))), ("text", "News", [1])]);

    static ReadOnlySpan<byte> BuiltIn(string bundle, string text) =>
        Bundle.Open(Path.Combine(BuiltContent.Find()!, "builtin", Bundle.FileOf(bundle))).Find("text", text)!.Value.Span;

    /// <summary>The build's own list, with other bundles in the place of some.</summary>
    static string ListOf(string version, Dictionary<string, byte[]> bundles)
    {
        var list = JsonNode.Parse(BuiltIn("versionfile", "Version"))!;
        list["Version"] = version;
        foreach (var (name, bundle) in bundles)
        {
            var entry = list["ResGroups"]!.AsObject().Select(group => group.Value!["AssetBundles"]![name]).First(static one => one != null)!;
            var md5 = Convert.ToHexStringLower(MD5.HashData(bundle));
            (entry["HashString"], entry["Md5"]) = (md5, md5);
        }
        return list.ToJsonString();
    }

    public static IEnumerable<(string Kind, string Name, byte[] Bytes)> Things(Bundle bundle) =>
        bundle.Entries.Select(entry => (entry.Kind, entry.Name, bundle.Find(entry.Kind, entry.Name)!.Value.ToArray()));

    static byte[] WithThing(byte[] table, int id, int like)
    {
        var rows = JsonNode.Parse(table)!.AsArray();
        var row = rows.First(row => (int)row!["id"]! == like)!.DeepClone();
        row["id"] = id;
        rows.Add(row);
        return Encoding.UTF8.GetBytes(rows.ToJsonString());
    }
}
