using System.Security.Cryptography;
using System.Text;

namespace Willowmend.Game.Tests.Sdk.Assets;

/// <summary>A few small bundles, written as the content build writes them: a folder that a program ships with or a server offers.</summary>
sealed class SmallContent
{
    const string Groups = "UI Decoration";

    readonly string folder;
    readonly string contentServer, code;
    readonly VersionInfo version;

    /// <param name="folder">Where the bundles go.</param>
    /// <param name="name">The version's name.</param>
    /// <param name="contentServer">The address that the settings name.</param>
    /// <param name="engine">The engine that can read the bundles.</param>
    /// <param name="code">By which its programs ask for content.</param>
    public SmallContent(string folder, string name, string contentServer = "", string engine = "1.0.0", string code = "1")
    {
        (this.folder, this.contentServer, this.code) = (folder, contentServer, code);
        version = new() { Version = name, UniqueID = name, EngineVersion = engine };
        foreach (var group in Groups.Split(' '))
            version.ResGroups[group] = new() { Version = name, UpdateWholeGroup = group == "UI" };
    }

    /// <summary>Adds a bundle below the folder of its group that holds one text.</summary>
    public SmallContent Add(string path, string text) => Add(path, Encoding.UTF8.GetBytes(text));

    public SmallContent Add(string path, byte[] text)
    {
        var bundle = Bundle.Pack([("text", "Text", text)]);
        var key = Bundle.FileOf(path);
        WholeFile.Write(Path.Combine(folder, "assetpack", key), bundle);
        version.ResGroups[path.Split('/')[0]].AssetBundles[key] = new()
        {
            AssetBundleName = key,
            HashString = Convert.ToHexStringLower(SHA1.HashData(text)),
            Md5 = Convert.ToHexStringLower(MD5.HashData(bundle)),
        };
        return this;
    }

    /// <summary>Adds a bundle that a public library has, which the same server offers.</summary>
    public SmallContent AddFromLibrary(string path, string text, string server)
    {
        Add(path, text);
        var (bundles, key) = (version.ResGroups[path.Split('/')[0]].AssetBundles, Bundle.FileOf(path));
        var outside = $"shared/{key}";
        Directory.CreateDirectory(Path.Combine(folder, "assetpack", "v10000_0_1", "shared", Path.GetDirectoryName(key)!));
        File.Move(Path.Combine(folder, "assetpack", key), Path.Combine(folder, "assetpack", "v10000_0_1", outside));
        bundles[key] = bundles[key] with { FromOutside = true, AssetBundleNameOutside = "Library", AssetBundlePathOutside = outside };
        version.ResPublicLibraryCommits.Add(new() { CustomName = "Library", Res_Server_URL_Beta = server, Commit = "42" });
        return this;
    }

    /// <summary>Writes the settings and the version file, which end the content.</summary>
    public SmallContent Finish()
    {
        var settings = new AssetConfigController
        {
            VersionCode = code,
            Groups = [.. version.ResGroups.Select(group => new BundleGroup
            {
                GroupName = group.Key,
                Paths = [.. group.Value.AssetBundles.Keys.Select(key => new BundleState { Path = Path.ChangeExtension(key, null), InInitialPacket = true })],
            })],
        };
        Write("settings", ("AssetConfigController", Json.Write(settings)),
            ("ConfigurationController", $$"""{"version":1,"Res_Server_URL_Beta":"{{contentServer}}"}"""));
        Write("versionfile", ("Version", Json.Write(version)));
        return this;
    }

    void Write(string bundle, params (string Name, string Text)[] texts) => WholeFile.Write(Path.Combine(folder, "builtin", Bundle.FileOf(bundle)),
        Bundle.Pack(texts.Select(text => ("text", text.Name, Encoding.UTF8.GetBytes(text.Text)))));
}
