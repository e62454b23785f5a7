using System.Text.Json.Nodes;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Primitives;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>
/// The content build under the addresses that clients download from: "android/Version.CODE.txt" and "android/VERSION/BUNDLE".
/// A new build counts at once. Programs that cannot read it have another code, and get what was kept for them.
/// </summary>
/// <param name="folder">The content build.</param>
/// <param name="kept">Keeps this one, too; null if the server keeps none.</param>
sealed class BuiltFiles(string folder, KeptContent? kept) : IFileProvider
{
    /// <summary>Tells programs for which nothing was kept that there is nothing newer. The first ones take a missing list for a lost connection.</summary>
    static readonly byte[] nothing = """{"Version":"v1_0_0","ResGroups":{}}"""u8.ToArray();

    readonly PhysicalFileProvider bundles = new(Path.Combine(folder, "assetpack"));

    public IFileInfo GetFileInfo(string path)
    {
        var parts = path.TrimStart('/').Split('/', 3);
        if (parts is ["android", var list] && VersionCode() is { } code && list == $"Version.{code}.txt")
        {
            var offered = Text("versionfile", "Version");
            kept?.Keep(code, offered);
            return new TextInfo(list, offered);
        }
        return parts switch
        {
            _ when kept?.Find(path) is { Exists: true } found => found,
            ["android", var name] when name.StartsWith("Version.", StringComparison.Ordinal) => new TextInfo(name, nothing),
            ["android", _, var bundle] => bundles.GetFileInfo(bundle),
            _ => new NotFoundFileInfo(path),
        };
    }

    public IDirectoryContents GetDirectoryContents(string path) => NotFoundDirectoryContents.Singleton;

    public IChangeToken Watch(string filter) => NullChangeToken.Singleton;

    string? VersionCode() => (string?)JsonNode.Parse(Text("settings", "AssetConfigController"))!["VersionCode"];

    byte[] Text(string bundle, string name)
    {
        var file = Path.Combine(folder, "builtin", Bundle.FileOf(bundle));
        return Bundle.Open(file).Find("text", name)?.ToArray() ?? throw new InvalidDataException($"{file} has no text \"{name}\".");
    }

    sealed class TextInfo(string name, byte[] text) : IFileInfo
    {
        public bool Exists => true;
        public bool IsDirectory => false;
        public DateTimeOffset LastModified { get; } = DateTimeOffset.UtcNow;
        public long Length => text.Length;
        public string Name => name;
        public string? PhysicalPath => null;
        public Stream CreateReadStream() => new MemoryStream(text, writable: false);
    }
}
