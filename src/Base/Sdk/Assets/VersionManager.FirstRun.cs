using System.Text;

namespace ZorvanSDK.Asset;

/// <summary>
/// Brings the download folder in order at start: copies the bundles that ship with the program into it, and sorts out what
/// another version of the program left there.
/// </summary>
public partial class VersionManager
{
    const string ExportedKey = "InInitialPacketExported";
    const string LogFile = "PatchLog.txt";
    const string DiskFullText = "UI_storagefull_notice_text";

    /// <summary>Bundles that were built for an engine below this one cannot be read by later ones.</summary>
    static readonly Version newBundleFormat = new(2020, 3, 34);

    /// <summary>The game goes on with the content that is here, and asks no server for any, until the device reports a network.</summary>
    public bool OfflineMode { get; private set; }

    /// <summary>The game runs from its built-in version file and asks no server.</summary>
    public bool ProtectMode { get; private set; }

    public bool IsFirstInstall() => !File.Exists(LocalFile);

    /// <summary>Whether the download folder was filled by no or another build of the program.</summary>
    public bool IsNeedPatchVersionAfterOverLayInstall() => ReadLocal()?.UniqueID != BuiltIn.UniqueID;

    /// <summary>Removes what another build left in the download folder and this one cannot use, and copies the packed bundles.</summary>
    public IEnumerator PatchVersionAfterOverLayInstall()
    {
        Log.Info("PatchVersionAfterOverLayInstall begin");
        var log = new StringBuilder();
        localVersionFile = ReadBuiltIn();
        if (!IsFirstInstall())
            SortOut(ReadLocal() ?? new(), log);
        // Bundles that nobody can vouch for later stay out of the game; those that ship with the program are there.
        if (!SaveVersionFile())
            yield break;
        if (Directory.GetFiles(FilePathTools.localRootPath_Platform) is [var only] && Path.GetFileName(only) == versionFileName)
            log.AppendLine($"PatchVersionAfterOverLayInstall only {versionFileName} exist.");
        TryWrite(FilePathTools.GetBundleLoadPath(LogFile), log.ToString());
        yield return CheckInInitialPacketExport(true);
        ResourcesManager.Instance.UseDownloads();
        Log.Info("PatchVersionAfterOverLayInstall end");
    }

    /// <summary>Copies the bundles that ship with the program to the downloaded ones, once for each build.</summary>
    public IEnumerator CheckInInitialPacketExport(bool forceExport)
    {
        Log.Info("CheckInInitialPacketExport enter");
        LoadLocalVersionFile();
        var builtIn = BuiltIn;
        var preferences = Runtime.Current.Preferences;
        if (!forceExport && preferences.GetText(ExportedKey) == builtIn.UniqueID)
            yield break;
        DeleteUnfinished();
        var packed = FilePathTools.packedFilesPath_Platform;
        var names = AssetConfigController.Instance.Groups.SelectMany(group => group.InInitialPacket).Where(name => IsWanted(name, builtIn.Find(name))).ToList();
        if (!FilePathTools.HasRoomFor(names.Select(name => new FileInfo(Path.Combine(packed, name))).Sum(static file => file.Exists ? file.Length : 0)))
        {
            Log.Info("The disk has no room for copies of what ships with the program; the game reads it where it is.");
            yield break;
        }
        var (isDone, isComplete, isFull) = (false, true, false);
        DownloadManager.Instance.CopyBundleToDownloadFolder(packed, names, () => isDone = true, error =>
        {
            isComplete = false;
            if (isFull || !Utils.IsDiskFull(error))
                return;
            isFull = true;
            EventManager.Instance.Trigger<ConfirmWindowEvent>().Data(new() { DescString = DiskFullText }).Trigger();
        });
        while (!isDone)
            yield return Wait.NextFrame;
        if (isComplete)
            preferences.Set(ExportedKey, builtIn.UniqueID);
        Log.Info("CheckInInitialPacketExport finish");
    }

    /// <summary>
    /// Deletes the downloaded bundles that cannot be read or are not what the version file says, and tells whether there were any.
    /// Those that ship with the program stand in for them until they are fetched again.
    /// </summary>
    public IEnumerator RemoveDamaged(Action<bool> done)
    {
        if (Runtime.Current.DataFolder == null || ReadLocal() is not { } known)
        {
            done(false);
            yield break;
        }
        var root = FilePathTools.localRootPath_Platform;
        var search = Task.Run(() => known.ResGroups.Values.SelectMany(group => group.AssetBundles)
            .Select(bundle => (File: $"{root}/{bundle.Key}", bundle.Value.Md5))
            .Where(bundle => File.Exists(bundle.File) && AssetUtils.BuildFileMd5(bundle.File) != bundle.Md5)
            .Select(bundle => bundle.File).ToList());
        while (!search.IsCompleted)
            yield return Wait.NextFrame;
        search.Result.ForEach(ResourcesManager.RemoveDownloaded);
        done(search.Result.Exists(file => !File.Exists(file)));
    }

    /// <summary>
    /// Goes back to the content that ships with the program, and leaves the server's alone for this start. False when the game
    /// had no other.
    /// </summary>
    public bool ReturnToBuiltIn()
    {
        if (Runtime.Current.DataFolder == null)
            return false;
        var others = localVersionFile.ResGroups.Values.SelectMany(group => group.AssetBundles)
            .Where(bundle => FilePathTools.IsFileExists(bundle.Key) && !bundle.Value.IsSameAs(BuiltIn.Find(bundle.Key)))
            .Select(bundle => FilePathTools.GetBundleLoadPath(bundle.Key)).ToList();
        if (others.Count == 0 || !others.TrueForAll(TryDelete))
            return false;
        Log.Error("The game cannot start with the server's content and goes back to its own; the next start tries again.");
        TakeRemote(null);
        StartOfflineMode();
        return true;
    }

    /// <summary>Runs from the built-in version file, as if the server had just been asked.</summary>
    public void StartProtect()
    {
        lastDownloadRemoteVersionTime = lastCheckAppVersionTime = 900;
        localVersionFile = ReadBuiltIn();
        TakeRemote(null);
        SaveVersionFile();
        ProtectMode = true;
    }

    /// <summary>Ends protect and offline mode; the next checks ask the server.</summary>
    public void EndProtect()
    {
        lastDownloadRemoteVersionTime = lastCheckAppVersionTime = Stale;
        OfflineMode = ProtectMode = false;
    }

    /// <summary>Leaves the network alone until the device reports it back. What is here will do until the server is asked anew.</summary>
    public void StartOfflineMode()
    {
        OfflineMode = true;
        GoWithoutServer();
        StartRoutine(WatchNetwork());
    }

    IEnumerator WatchNetwork()
    {
        yield return Wait.Seconds(10);
        while (!APIManager.Instance.HasNetwork)
            yield return Wait.Seconds(1);
        OfflineMode = false;
    }

    /// <summary>A packed bundle is copied unless the file is there already, or a newer one was downloaded.</summary>
    bool IsWanted(string name, AssetBundleInfo packed)
    {
        var known = GetAssetBundleInfo(name);
        return known.IsSameAs(packed) && !(known.State == AssetState.ExistInDownLoad && FilePathTools.IsFileExists(name));
    }

    /// <summary>Deletes what another build downloaded, but for the bundles that this build has too.</summary>
    void SortOut(VersionInfo downloaded, StringBuilder log)
    {
        var (old, now) = (NumbersOf(downloaded.EngineVersion), NumbersOf(localVersionFile.EngineVersion));
        log.AppendLine($"Downloaded bundles are for engine {old}, built-in ones for {now}.");
        if (downloaded.UniqueID == ""
            || old.Major != now.Major
            || old < newBundleFormat && now >= newBundleFormat)
        {
            log.AppendLine("The download folder is of no use and is emptied.");
            if (TryEmptyDownloads())
                return;
            // What is left is looked at bundle by bundle, as if nothing were known of it.
            downloaded = new();
        }
        else if (downloaded.UniqueID == localVersionFile.UniqueID)
            return;
        foreach (var (name, group) in localVersionFile.ResGroups)
            foreach (var (key, bundle) in group.AssetBundles.ToList())
                if (FilePathTools.IsFileExists(key))
                    group.AssetBundles[key] = SortOut(downloaded.GetVersionItemInfo(name)?.AssetBundles.GetValueOrDefault(key).HashString, bundle, FilePathTools.GetBundleLoadPath(key));
        // Bundles that this build does not download are deleted: the game would still find them there, and prefer them.
        foreach (var key in downloaded.ResGroups.Values.SelectMany(group => group.AssetBundles.Keys))
            if (localVersionFile.Find(key).AssetBundleName == null && FilePathTools.IsFileExists(key))
                TryDelete(FilePathTools.GetBundleLoadPath(key));
    }

    /// <summary>Deletes the copies that a sudden end has cut short.</summary>
    static void DeleteUnfinished()
    {
        try
        {
            foreach (var file in Directory.GetFiles(FilePathTools.localRootPath_Platform, "*" + WholeFile.Unfinished, SearchOption.AllDirectories))
                File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FilePathTools.localRootPath_Platform} cannot be tidied: {error.Message}");
        }
    }

    static bool TryEmptyDownloads()
    {
        try
        {
            AssetUtils.Empty(FilePathTools.localRootPath_Platform);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FilePathTools.localRootPath_Platform} cannot be emptied: {error.Message}");
            return false;
        }
    }

    static AssetBundleInfo SortOut(string? knownHash, AssetBundleInfo bundle, string file)
    {
        if (string.IsNullOrEmpty(knownHash) ? AssetUtils.BuildFileMd5(file) == bundle.Md5 : knownHash == bundle.HashString)
            return bundle with { State = AssetState.ExistInDownLoad };
        // Without a hash it counts as changed, and is downloaded as soon as that is possible.
        return TryDelete(file) ? bundle : bundle with { HashString = "" };
    }

    static bool TryDelete(string file)
    {
        try
        {
            File.Delete(file);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} is outdated and cannot be deleted: {error.Message}");
            return false;
        }
    }

    /// <summary>Those of "v1_2_3" and "2020.3.34f1"; 0 for what is missing.</summary>
    static Version NumbersOf(string version)
    {
        var numbers = version.TrimStart('v').Split('.', '_', 'f').Select(part => int.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : 0).ToArray();
        return new(numbers.ElementAtOrDefault(0), numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2));
    }
}
