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

    internal bool IsSameAs(DownloadInfo other) => !other.isFinished && fileName == other.fileName && fileMd5 == other.fileMd5 && url == other.url;

    /// <summary>
    /// A file whose name on the server ends in a number and its digest: "act_easter_main_7_DIGEST.ab" becomes
    /// "act/easter/main.ab".
    /// </summary>
    internal static DownloadInfo OfActivity(string directoryName, string fileNameWithMd5, ActivityResType resType)
    {
        var pieces = Path.ChangeExtension(fileNameWithMd5, null).Split('_');
        var folder = resType switch { ActivityResType.Activity => "activities", ActivityResType.Bundle => "bundles", _ => null };
        if (pieces.Length < 3 || folder == null)
        {
            DebugUtil.LogError("DownloadInfo Error:{0} {1}", resType, fileNameWithMd5);
            return new(fileNameWithMd5, "", null);
        }
        return new(string.Join('/', pieces[..^2]) + Bundle.Extension, pieces[^1], $"{FilePathTools.AssetBundleDownloadPath}/{folder}/{directoryName}/{fileNameWithMd5}");
    }
}
