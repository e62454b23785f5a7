namespace ZorvanSDK.Asset;

public enum DownloadResult { Unknown = -1, Success, Failed, TimeOut, ServerUnreachable, Md5Error, ForceAbort }

/// <summary>The folder of the content server that holds an activity's file.</summary>
public enum ActivityResType { Non = -1, Activity, Bundle }

/// <summary>One requested file and how far it has come. Whoever asked may look at it in every frame.</summary>
public class DownloadInfo
{
    /// <summary>The file's path below the download folder.</summary>
    public string fileName { get; }

    /// <summary>What the whole file must have.</summary>
    public string fileMd5 { get; }

    /// <summary>Empty when nobody offers the file.</summary>
    public string url { get; }

    /// <summary>Empty when the name leads out of the download folder.</summary>
    public string savePath { get; }

    /// <summary>What has arrived so far; it outlives failures and the program.</summary>
    public string tempPath => savePath + ".temp";

    public int downloadSize { get; internal set; }
    public int downloadedSize { get; internal set; }
    public float currProgress { get; internal set; }
    public bool isFinished { get; internal set; }
    public DownloadResult result { get; internal set; } = DownloadResult.Unknown;

    /// <summary>The last attempt failed because the disk is full.</summary>
    public bool isDiskFull { get; internal set; }

    /// <summary>Once it has arrived, the file waits beside its place until <see cref="DownloadManager.PutInPlace"/>.</summary>
    public bool isHeldBack { get; internal set; }

    /// <summary>Attempts left after the running one.</summary>
    public int retry { get; internal set; } = 3;

    internal Listeners<DownloadInfo> Completed { get; } = new();
    internal Action<int, int>? onProgressChange { get; set; }

    internal DownloadInfo(string fileName, string fileMd5, string? url)
    {
        this.fileName = fileName.Replace('\\', '/');
        this.fileMd5 = fileMd5.Trim();
        this.url = url ?? "";
        savePath = FilePathTools.TryGetBundleLoadPath(fileName, out var path) ? path : "";
    }

    internal void PutInPlace()
    {
        WholeFile.Move(tempPath, savePath);
        isHeldBack = false;
        Runtime.Current.Assets.Forget(fileName);
    }

    internal bool IsSameAs(DownloadInfo other) => !other.isFinished
        && fileName == other.fileName
        && fileMd5 == other.fileMd5
        && url == other.url;

    /// <summary>A file of an event, or one that its server keeps among the bundles.</summary>
    internal static DownloadInfo OfActivity(string directoryName, string fileNameWithMd5, ActivityResType resType)
    {
        var folder = resType switch { ActivityResType.Activity => "activities", ActivityResType.Bundle => "bundles", _ => null };
        if (!ActivityFileName.TryParse(fileNameWithMd5, out var name) || folder == null)
        {
            Log.Error($"DownloadInfo Error:{resType} {fileNameWithMd5}");
            return new(fileNameWithMd5, "", null);
        }
        return new(name.File, name.Md5, $"{FilePathTools.AssetBundleDownloadPath}/{folder}/{Uri.EscapeDataString(directoryName)}/{Uri.EscapeDataString(fileNameWithMd5)}");
    }
}
