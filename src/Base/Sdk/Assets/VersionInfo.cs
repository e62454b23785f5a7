namespace ZorvanSDK.Asset;

/// <summary>Whether a downloaded file was found to be the one that a version file describes.</summary>
public enum AssetState { NotExist, ExistInDownLoad }

/// <summary>A version file: all bundles of one version of the game's content, by group.</summary>
public class VersionInfo
{
    public string Version = "";
    public OrderedDictionary<string, VersionItemInfo> ResGroups = [];

    /// <summary>Another one for each build with other content.</summary>
    public string UniqueID = "";

    public string EngineVersion = "";
    public List<ResPublicLibraryCommit> ResPublicLibraryCommits = [];

    /// <summary>
    /// Reads a version file; null for a text that is none. Bundles whose names would lead out of the download folder are
    /// left out.
    /// </summary>
    public static VersionInfo? Read(string text)
    {
        try
        {
            var file = Json.Read<VersionInfo>(text);
            foreach (var (name, group) in file.ResGroups)
                (group ?? throw new FormatException($"The group \"{name}\" is empty.")).RemoveForeign();
            return file;
        }
        catch (FormatException error)
        {
            Log.Warning($"A version file cannot be read: {error.Message}");
            return null;
        }
    }

    public VersionItemInfo? GetVersionItemInfo(string group) => ResGroups.GetValueOrDefault(group);

    /// <summary>The name of a bundle of a group; empty when there is none.</summary>
    public string GetAssetBundleByKeyAndName(string group, string key) => Find(group, key).AssetBundleName ?? "";

    /// <summary>The digest of a bundle of a group; empty when there is none.</summary>
    public string GetAssetBundleMd5(string group, string key) => Find(group, key).Md5 ?? "";

    /// <summary>The first entry of this name in any group, or an empty one.</summary>
    public AssetBundleInfo Find(string key)
    {
        foreach (var group in ResGroups.Values)
            if (group.AssetBundles.TryGetValue(key, out var bundle))
                return bundle;
        return default;
    }

    AssetBundleInfo Find(string group, string key) => GetVersionItemInfo(group)?.AssetBundles.GetValueOrDefault(key) ?? default;
}

/// <summary>One group of a version file.</summary>
public class VersionItemInfo
{
    public OrderedDictionary<string, AssetBundleInfo> AssetBundles = [];
    public string Version = "";

    /// <summary>All bundles are brought up to date together, and not one by one when they are needed.</summary>
    public bool UpdateWholeGroup;

    internal void RemoveForeign()
    {
        foreach (var key in AssetBundles.Keys.Where(key => !AssetPath.TryParse(key, out _) || !key.EndsWith(Bundle.Extension)).ToList())
        {
            Log.Warning($"The version file names \"{key}\", which is no bundle.");
            AssetBundles.Remove(key);
        }
    }
}

/// <summary>What a version file says of one bundle. A change counts once it is stored again under its name.</summary>
public struct AssetBundleInfo
{
    public string? AssetBundleName;
    public string[]? DependenciesBundleNames;

    /// <summary>Two files hold the same bundle when these are equal.</summary>
    public string? HashString;

    public string? Md5;
    public uint Crc;
    public AssetState State;

    /// <summary>The bundle comes from the server of a shared library.</summary>
    public bool FromOutside;

    public string? AssetBundleNameOutside;
    public string? AssetBundleGroupOutside;
    public string? AssetBundlePathOutside;

    public readonly bool IsSameAs(AssetBundleInfo other) => HashString?.Trim() == other.HashString?.Trim();
}

/// <summary>A shared library of bundles, at the state that the game was built with.</summary>
public class ResPublicLibraryCommit
{
    const string Folder = "v10000_0_1";

    public string CustomName = "";
    public string Res_Server_URL_Release = "";
    public string Res_Server_URL_Beta = "";
    public string Commit = "";

    /// <summary>The address below which the library's bundles lie.</summary>
    public string GetResServerURL() => $"{Root(forceBeta: false)}/{Folder}";

    /// <summary>The address of the list of all that the library offers.</summary>
    public string GetVersionFileUrl(bool forceBeta) => $"{Root(forceBeta)}/Version.10000.txt";

    string Root(bool forceBeta) =>
        $"{(forceBeta || !ConfigurationController.Instance.IsRelease ? Res_Server_URL_Beta : Res_Server_URL_Release)}/{FilePathTools.targetName}/{Commit}";
}
