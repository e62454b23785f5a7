/// <summary>Hears how a download goes. One of the last three ends it.</summary>
public interface DownloadingListener
{
    /// <summary>For whoever asks for the download, before it begins.</summary>
    void Prepare2Download();

    /// <param name="progress">The part that has arrived, 0 to 1.</param>
    void OnDownloading(float progress);

    /// <summary>Nobody knows which files are the newest.</summary>
    void OnDownloadVersionFileFailed();
    void OnDownloadResFailed();
    void OnDownloadFinished();
}

public static class DownloadUtils
{
    /// <summary>Fetches files that belong together, as a routine.</summary>
    public static IEnumerator DownloadRes(DownloadingListener listener, IReadOnlyCollection<LevelResVisiter.FileInfo> files)
    {
        bool? isKnown = null, isThere = null;
        VersionManager.Instance.LoadVersionFile(success => isKnown = success);
        while (isKnown == null)
            yield return Wait.NextFrame;
        if (isKnown == false)
        {
            listener.OnDownloadVersionFileFailed();
            yield break;
        }
        var downloads = AssetCheckManager.Instance.DownloadFiles(files.ToDictionary(static file => file.key, static file => file.md5), success => isThere = success);
        while (isThere == null)
        {
            AssetCheckManager.UpdateProgressFromDownloadInfoList(downloads, (progress, _) => listener.OnDownloading(progress));
            yield return Wait.NextFrame;
        }
        if (isThere == true)
            listener.OnDownloadFinished();
        else
            listener.OnDownloadResFailed();
    }
}
