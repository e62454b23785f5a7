using System.Text.Json.Nodes;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Primitives;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>
/// The content build under the addresses that clients download from: "android/Version.CODE.txt" and "android/VERSION/BUNDLE".
/// A new build counts at once.
/// </summary>
sealed class BuiltFiles(string folder) : IFileProvider
{
    readonly PhysicalFileProvider bundles = new(Path.Combine(folder, "assetpack"));

    public IFileInfo GetFileInfo(string path)
    {
        var parts = path.TrimStart('/').Split('/', 3);
        return parts switch
        {
            ["android", var name] when name == $"Version.{VersionCode()}.txt" => new TextInfo(name, Text("versionfile", "Version")),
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
