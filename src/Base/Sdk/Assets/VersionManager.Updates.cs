namespace ZorvanSDK.Asset;

/// <summary>What is to be downloaded, from where, and what was.</summary>
public partial class VersionManager
{
    /// <summary>
    /// The bundles of a group that must be downloaded, with their digests: new ones, changed ones and those whose file is
    /// gone. A group that is updated as a whole is looked at as a whole, of any other only the bundle that is asked for.
    /// </summary>
    public Dictionary<string, string> GetUpdateFilesDict(string groupName, string? assetbundleName = null)
    {
        var files = new Dictionary<string, string>();
        if (remoteVersionFile == null)
        {
            Log.Error("Version文件出错: the server's list of versions is missing");
            return files;
        }
        var local = localVersionFile.GetVersionItemInfo(groupName);
        var remote = remoteVersionFile.GetVersionItemInfo(groupName);
        if (local == null && remote == null)
            Log.Info("远端和本地的version文件都不包含:" + groupName);
        if (remote == null)
            return files;
        foreach (var (key, bundle) in remote.AssetBundles)
            if (((local ?? remote).UpdateWholeGroup || key == assetbundleName) && !IsCurrent(local, key, bundle))
                files.Add(key, bundle.Md5 ?? "");
        return files;
    }

    /// <summary>
    /// Whether the game can show a bundle without a download: in the server's version, or in any while there is no server to fetch
    /// that from. What ships with the program counts, too.
    /// </summary>
    public bool IsAtHand(string key)
    {
        var isDownloaded = FilePathTools.IsFileExists(key);
        if (!isDownloaded && !File.Exists(Path.Combine(FilePathTools.packedFilesPath_Platform, key)))
            return false;
        return !IsServed || !APIManager.Instance.HasNetwork || (isDownloaded ? localVersionFile : BuiltIn).Find(key).IsSameAs(remoteVersionFile!.Find(key));
    }

    /// <summary>
    /// Whether the bundles that ship with the program are all as their version files have them, be it here or in the download folder.
    /// Without some of its tables the game would take what they name for gone.
    /// </summary>
    /// <param name="below">Only those below this folder.</param>
    public bool IsWhole(string below = "") => AssetConfigController.Instance.Groups.SelectMany(static group => group.InInitialPacket)
        .Where(key => key.StartsWith(below, StringComparison.Ordinal))
        .All(key => FilePathTools.IsFileExists(key)
            ? AssetUtils.BuildFileMd5(FilePathTools.GetBundleLoadPath(key)) == localVersionFile.Find(key).Md5
            : AssetUtils.BuildFileMd5(Path.Combine(FilePathTools.packedFilesPath_Platform, key)) == BuiltIn.Find(key).Md5);

    /// <summary>Notes that the server's version of these bundles was downloaded.</summary>
    public void RefreshRemoteToLocal(IReadOnlyCollection<string> keys)
    {
        if (remoteVersionFile == null)
        {
            Log.Error("Version文件出错: the server's list of versions is missing");
            return;
        }
        if (keys.Count == 0)
            return;
        foreach (var (name, remote) in remoteVersionFile.ResGroups)
            foreach (var key in keys)
                if (remote.AssetBundles.TryGetValue(key, out var bundle))
                {
                    if (!localVersionFile.ResGroups.TryGetValue(name, out var local))
                        localVersionFile.ResGroups[name] = local = new() { Version = remote.Version, UpdateWholeGroup = remote.UpdateWholeGroup };
                    local.AssetBundles[key] = bundle;
                }
        SaveVersionFile();
    }

    /// <summary>
    /// Says that the files of some bundles are about to be replaced. Until <see cref="RefreshRemoteToLocal"/> names them they
    /// count as outdated, also when the program ends between the two.
    /// </summary>
    internal void Distrust(IEnumerable<DownloadInfo> newer)
    {
        var isChanged = false;
        foreach (var file in newer)
            foreach (var group in localVersionFile.ResGroups.Values)
                if (group.AssetBundles.TryGetValue(file.fileName, out var bundle) && bundle.Md5 != file.fileMd5)
                {
                    group.AssetBundles[file.fileName] = bundle with { HashString = "" };
                    isChanged = true;
                }
        if (isChanged)
            SaveVersionFile();
    }

    /// <summary>Where a bundle can be downloaded; null when the server does not offer it.</summary>
    public string? GetRemoteAssetBundleUrl(string key)
    {
        var bundle = remoteVersionFile?.Find(key) ?? default;
        if (bundle.AssetBundleName == null)
            return null;
        if (!bundle.FromOutside)
            return $"{FilePathTools.AssetBundleDownloadPath}/{remoteVersionFile!.Version}/{key}";
        var library = remoteVersionFile!.ResPublicLibraryCommits.Find(commit => commit.CustomName == bundle.AssetBundleNameOutside);
        return library == null ? null : $"{library.GetResServerURL()}/{bundle.AssetBundlePathOutside}";
    }

    static bool IsCurrent(VersionItemInfo? local, string key, AssetBundleInfo remote) =>
        local != null
            && local.AssetBundles.TryGetValue(key, out var known)
            && known.IsSameAs(remote)
            && FilePathTools.IsFileExists(key);
}
