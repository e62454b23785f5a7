using System.Diagnostics;

namespace Willowmend.Testers;

/// <summary>
/// Goes the whole way of the content, from the installation and the server to the last thing in each bundle, and notes what is
/// broken. It begins with an empty download folder and leaves one that the game can go on with.
/// </summary>
public sealed class AssetCheck : Manager<AssetCheck>
{
    readonly List<(string Text, bool IsFault)> lines = [];
    bool isProgress;
    long frameBegin;

    public IReadOnlyList<(string Text, bool IsFault)> Lines => lines;
    public bool IsRunning { get; private set; }
    public bool HasFailed => lines.Exists(static line => line.IsFault);

    /// <summary>Begins, unless a check is running.</summary>
    public void CheckStart()
    {
        if (IsRunning)
            return;
        (IsRunning, isProgress) = (true, false);
        lines.Clear();
        StartRoutine(Check());
    }

    IEnumerator Check()
    {
        var isAnswered = false;
        yield return StartRoutine(VersionManager.Instance.LoadRemoteVersionFile(loaded => isAnswered = loaded && APIManager.Instance.HasNetwork));
        if (isAnswered)
            Note("init version done");
        else
            Fail($"Response null. Server unreachable? Try again later. {FilePathTools.AssetBundleDownloadPath}/{VersionManager.RemoteVersionFileName}");
        yield return StartRoutine(CheckInitPackage());
        if (isAnswered && !VersionManager.Instance.IsServed)
            Note("the server has nothing newer");
        else if (isAnswered)
            yield return StartRoutine(DownLoadAllAsset(VersionManager.Instance.remoteVersionFile!));
        yield return StartRoutine(VersionManager.Instance.PatchVersionAfterOverLayInstall());
        Note(HasFailed ? "fail!!!" : "success!!!");
        IsRunning = false;
    }

    /// <summary>Copies the bundles that ship with the program, and compares each with what their version file says.</summary>
    IEnumerator CheckInitPackage()
    {
        Directory.CreateDirectory(FilePathTools.localRootPath_Platform);
        AssetUtils.Empty(FilePathTools.localRootPath_Platform);
        Note("clean initpackage done");
        string[] names = [.. AssetConfigController.Instance.Groups.SelectMany(static group => group.InInitialPacket)];
        var isDone = false;
        DownloadManager.Instance.CopyBundleToDownloadFolder(FilePathTools.packedFilesPath_Platform, names, () => isDone = true, error => Fail($"can not copy file : {error.Message}"));
        while (!isDone)
            yield return Wait.NextFrame;
        foreach (var (place, name) in names.Index())
        {
            if (FilePathTools.IsFileExists(name) && AssetUtils.BuildFileMd5(FilePathTools.GetBundleLoadPath(name)) != VersionManager.Instance.BuiltIn.Find(name).Md5)
                Fail($"{name} md5 not equal version record");
            Progress("copy", place + 1, names.Length);
            if (IsFrameFull())
                yield return Wait.NextFrame;
        }
        Note("copy initpackage done");
        yield return StartRoutine(CheckAsset(names));
        Note("check initpackage done");
    }

    IEnumerator DownLoadAllAsset(VersionInfo remote)
    {
        var bundles = remote.ResGroups.Values.SelectMany(static group => group.AssetBundles).GroupBy(static bundle => bundle.Key).ToDictionary(static same => same.Key, static same => same.Last().Value.Md5 ?? "");
        var (ended, failed) = (0, 0);
        foreach (var (name, md5) in bundles)
            DownloadManager.Instance.DownloadInSeconds(name, md5, info =>
            {
                ended++;
                if (info.result == DownloadResult.Success)
                    return;
                failed++;
                Fail($"can not download : {info.url}");
            });
        while (ended < bundles.Count)
        {
            Progress("download", ended - failed, bundles.Count);
            yield return Wait.NextFrame;
        }
        Note("download all asset done");
        yield return StartRoutine(CheckAsset([.. bundles.Keys]));
        Note("check all asset done");
    }

    /// <summary>Opens bundles, loads all that is in them and makes a copy of every template.</summary>
    IEnumerator CheckAsset(string[] names)
    {
        // The game's own library would show what it has read before.
        var library = new AssetLibrary();
        library.Bundles.Add(FilePathTools.localRootPath_Platform);
        library.Bundles.Add(FilePathTools.packedFilesPath_Platform);
        // What is made there never wakes up.
        var room = new SceneObject(nameof(AssetCheck)) { ActiveSelf = false };
        foreach (var (place, name) in names.Index())
        {
            foreach (var entry in Open(name)?.Entries ?? [])
            {
                if (FaultOf(library, Path.ChangeExtension(name, null), entry, room) is { } fault)
                    Fail($"null in bundle load : {name} {entry.Name} {fault}");
                if (IsFrameFull())
                    yield return Wait.NextFrame;
            }
            Progress("load bundle", place + 1, names.Length);
        }
        room.Destroy();
    }

    /// <summary>What the log says first while something is loaded and, if it is a template, copied; null when that goes well.</summary>
    static string? FaultOf(AssetLibrary library, string folder, BundleEntry entry, SceneObject room)
    {
        string? fault = null;
        var thread = Environment.CurrentManagedThreadId;
        Log.Written += Hear;
        try
        {
            if (AssetKinds.Named(entry.Kind) is not { } kind)
                return $"is a {entry.Kind}, which nobody can read";
            if (library.Load(kind.Type, AssetPath.Parse($"{folder}/{entry.Name}")) is Template template)
                template.Make(room).Destroy();
        }
        catch (Exception error)
        {
            Log.Error($"Copying {entry.Name}", error);
        }
        finally
        {
            Log.Written -= Hear;
        }
        return fault;

        void Hear(LogLevel level, string text)
        {
            if (level == LogLevel.Error && Environment.CurrentManagedThreadId == thread)
                fault ??= text.Split('\n')[0];
        }
    }

    /// <summary>Whether so much was done in this frame that the next one should come. Asking then begins the next.</summary>
    bool IsFrameFull()
    {
        const int Milliseconds = 12;
        if (Stopwatch.GetElapsedTime(frameBegin).TotalMilliseconds < Milliseconds)
            return false;
        frameBegin = Stopwatch.GetTimestamp();
        return true;
    }

    Bundle? Open(string name)
    {
        try
        {
            return Bundle.Open(FilePathTools.GetBundleLoadPath(name));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Fail($"can not load bundle file : {name}");
            return null;
        }
    }

    void Note(string text) => (isProgress, _) = (false, Add(text, isFault: false));
    void Fail(string text) => (isProgress, _) = (false, Add(text, isFault: true));

    /// <summary>Takes the place of the last line, if that told of progress too.</summary>
    void Progress(string what, int done, int all)
    {
        if (isProgress)
            lines.RemoveAt(lines.Count - 1);
        isProgress = Add(string.Create(CultureInfo.InvariantCulture, $"{what} progress：{100f * done / Math.Max(1, all):F1}%"), isFault: false);
    }

    bool Add(string text, bool isFault)
    {
        lines.Add((text, isFault));
        return true;
    }
}
