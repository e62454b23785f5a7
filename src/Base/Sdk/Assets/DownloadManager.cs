namespace ZorvanSDK.Asset;

/// <summary>Fetches files from the content server, a few at a time. Each request ends once, whatever happens.</summary>
public class DownloadManager : Manager<DownloadManager>
{
    readonly List<DownloadInfo> pendingDownloads = [];
    readonly List<BreakPointDownloader> running = [];
    int maxDownloads = 4;

    /// <summary>Sets how many downloads run side by side. Those that run already go on.</summary>
    public void SetMaxDownloadsCount(int count)
    {
        maxDownloads = count;
        Log.Info($"Set Max Downloads Count:{count}");
    }

    /// <summary>Queues a bundle that the server's version file names.</summary>
    /// <param name="filename">Its name there.</param>
    /// <param name="md5">What the whole file must have.</param>
    /// <param name="onComplete">Called once, at the end.</param>
    /// <param name="isHeldBack">Leaves the old file in its place until <see cref="PutInPlace"/>.</param>
    public DownloadInfo DownloadInSeconds(string filename, string md5, Action<DownloadInfo>? onComplete, bool isHeldBack = false) =>
        Ask(new(filename, md5, VersionManager.Instance.GetRemoteAssetBundleUrl(filename)) { isHeldBack = isHeldBack }, onComplete);

    /// <summary>Lets files that belong together take the places of the old ones, after all of them have arrived.</summary>
    public void PutInPlace(IReadOnlyCollection<DownloadInfo> files)
    {
        VersionManager.Instance.Distrust(files);
        foreach (var file in files.Where(static file => file.isHeldBack))
            try { file.PutInPlace(); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{file.tempPath} cannot take its place: {error.Message}");
                file.result = DownloadResult.Failed;
            }
        VersionManager.Instance.RefreshRemoteToLocal([.. files.Where(static file => file.result == DownloadResult.Success).Select(static file => file.fileName)]);
    }

    /// <summary>Queues a file of an activity by its name on the server, which ends in a number and the digest.</summary>
    public DownloadInfo DownloadInSeconds(string directoryName, string fileNameWithMd5, ActivityResType resType, Action<DownloadInfo>? onComplete) =>
        Ask(DownloadInfo.OfActivity(directoryName, fileNameWithMd5, resType), onComplete);

    /// <summary>Queues a file of a folder of the content server.</summary>
    /// <param name="directoryName">The folder on the server.</param>
    /// <param name="filename">The file's path below that folder, and below the download folder.</param>
    /// <param name="md5">What the whole file must have.</param>
    /// <param name="onComplete">Called once, at the end.</param>
    /// <param name="onProgressChange">Takes the bytes that have arrived and those of the whole file.</param>
    public DownloadInfo DownloadInSeconds(string directoryName, string filename, string md5, Action<DownloadInfo>? onComplete, Action<int, int>? onProgressChange) =>
        Ask(new(filename, md5, $"{FilePathTools.AssetBundleDownloadPath}/{directoryName}/{filename}"), onComplete, onProgressChange);

    /// <summary>Ends the running download of a file. One that still waits is left alone.</summary>
    public void AbortDownloadTask(string fileName)
    {
        if (running.Find(download => download.Info.fileName == fileName) is { } found)
            Abort(found);
    }

    /// <summary>Ends all downloads, running and waiting.</summary>
    public void AbortAllDownloadTask()
    {
        running.ForEach(Abort);
        var waiting = pendingDownloads.ToArray();
        pendingDownloads.Clear();
        foreach (var info in waiting)
        {
            info.result = DownloadResult.ForceAbort;
            Finish(info);
        }
    }

    /// <summary>Those of the files whose local copy is missing or has another digest.</summary>
    public Dictionary<string, string> FiterUpdateFiles(IReadOnlyDictionary<string, string> files) =>
        files.Where(file => !FilePathTools.TryGetBundleLoadPath(file.Key, out var path) || AssetUtils.BuildFileMd5(path) != file.Value.Trim()).ToDictionary();

    /// <summary>Copies bundles into the download folder, beside the frame.</summary>
    /// <param name="sourceFolderName">The folder that holds them.</param>
    /// <param name="bundles">Their names below both folders.</param>
    /// <param name="onComplete">Called once, after all were tried.</param>
    /// <param name="onError">Called for each one that could not be copied.</param>
    public void CopyBundleToDownloadFolder(string sourceFolderName, IReadOnlyCollection<string> bundles, Action onComplete, Action<Exception> onError)
    {
        var loop = Runtime.Current.MainLoop;
        var copies = bundles.Select(name => (From: Path.Combine(sourceFolderName, name), To: FilePathTools.GetBundleLoadPath(name))).ToArray();
        loop.Beside(() => Parallel.ForEach(copies, copy =>
        {
            try { WholeFile.Copy(copy.From, copy.To); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{copy.From} copy error:{error.Message}");
                loop.Post(() => onError(error));
            }
        }), _ => onComplete());
    }

    protected override void Updated()
    {
        for (var i = 0; i < running.Count; i++)
            running[i].Report();
        while (pendingDownloads.Count > 0 && running.Count < maxDownloads && FindNext() is { } next)
        {
            pendingDownloads.Remove(next);
            var download = new BreakPointDownloader(next, End);
            running.Add(download);
            download.StartDownload();
        }
    }

    protected override void Destroyed() => running.ForEach(Abort);

    static void Abort(BreakPointDownloader download)
    {
        download.Info.isFinished = true;
        download.Info.retry = 0;
        download.Abort();
    }

    static void Finish(DownloadInfo info)
    {
        info.isFinished = true;
        info.Completed.Call(info);
    }

    /// <summary>Two versions of one file are fetched one after the other.</summary>
    DownloadInfo? FindNext() => pendingDownloads.Find(info => !running.Exists(other => other.Info.fileName == info.fileName));

    /// <summary>Several who want the same file share one download.</summary>
    DownloadInfo Ask(DownloadInfo asked, Action<DownloadInfo>? onComplete, Action<int, int>? onProgressChange = null)
    {
        var info = running.Select(download => download.Info).Concat(pendingDownloads).FirstOrDefault(asked.IsSameAs);
        if (info == null)
            pendingDownloads.Add(info = asked);
        info.isHeldBack &= asked.isHeldBack;
        if (onComplete != null)
            info.Completed.Add(onComplete);
        info.onProgressChange += onProgressChange;
        return info;
    }

    void End(BreakPointDownloader download)
    {
        running.Remove(download);
        var info = download.Info;
        if (info.result == DownloadResult.Success || info.retry == 0)
        {
            Finish(info);
            return;
        }
        info.retry--;
        pendingDownloads.Add(info);
    }
}
