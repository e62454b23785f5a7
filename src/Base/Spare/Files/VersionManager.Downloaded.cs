namespace ZorvanSDK.Asset;

/// <summary>This part looks at single groups, and goes on with version files that were left in the download folder.</summary>
public partial class VersionManager
{
    /// <summary>The names of a group's bundles on this device.</summary>
    public IReadOnlyCollection<string> GetFilesInGroup(string groupName) => GetGroupVersion(groupName)?.AssetBundles.Keys.ToList() ?? [];

    /// <summary>What this device has of a group; null when it does not know it.</summary>
    public VersionItemInfo? GetGroupVersion(string groupName) => localVersionFile.GetVersionItemInfo(groupName);

    /// <summary>Notes that the server's version of a bundle was downloaded, or of all in its group if that is updated as a whole.</summary>
    public void RefreshRemoteToLocal(string groupName, string key)
    {
        if (GetGroupVersion(groupName) is { } local && remoteVersionFile?.GetVersionItemInfo(groupName) is { } remote)
            RefreshRemoteToLocal(local.UpdateWholeGroup ? [.. remote.AssetBundles.Keys] : [key]);
    }

    /// <summary>Whether the version file in the download folder is missing or tells of another version than the program's own.</summary>
    public bool IsNeedCopyFilesToDownloadPath() => LoadVersionFileInDownloadPath()?.Version != BuiltIn.Version;

    /// <summary>The version file in the download folder; null without a readable one.</summary>
    public static VersionInfo? LoadVersionFileInDownloadPath() => ReadLocal();

    public static void SaveInitialVersionFileToDownloadPath() => TryWrite(LocalFile, BuiltInSource.Text);

    /// <summary>Runs from the built-in version file, and from another one for all bundles that are not in it.</summary>
    public void StartProtectAndMergeDownloadedVersions(VersionInfo? downloaded)
    {
        StartProtect();
        if (downloaded == null)
            return;
        remoteVersionFile = ReadBuiltIn();
        foreach (var file in (ReadOnlySpan<VersionInfo>)[localVersionFile, remoteVersionFile])
            foreach (var (name, group) in downloaded.ResGroups)
            {
                if (!file.ResGroups.TryGetValue(name, out var known))
                    file.ResGroups[name] = known = new() { Version = group.Version, UpdateWholeGroup = group.UpdateWholeGroup };
                foreach (var (key, bundle) in group.AssetBundles)
                    known.AssetBundles.TryAdd(key, bundle);
            }
        SaveVersionFile();
    }
}
