using System.Net;
using static ZorvanSDK.Network.API.Protocol.BiEventCommon.Types;

namespace ZorvanSDK.Asset;

/// <summary>
/// One attempt at a download: asks for the file's size, fetches what is missing of it, checks the whole and puts it in its
/// place. What has arrived stays for the next attempt.
/// </summary>
class BreakPointDownloader(DownloadInfo info, Action<BreakPointDownloader> ended)
{
    WebCall? call;
    FileStream? temp;
    Exception? writeError;
    volatile int heldSize;
    bool isAborted;

    public DownloadInfo Info => info;

    public void StartDownload()
    {
        if (info.url == "" || info.savePath == "")
        {
            Log.Error($"\"{info.fileName}\" cannot be downloaded: {(info.savePath == "" ? "the name leads out of the download folder" : "no server offers it")}.");
            info.retry = 0;
            Runtime.Current.MainLoop.Post(() => End(DownloadResult.Failed));
            return;
        }
        Tell(CommonGameEventType.HeadFileStart, 0, info.retry);
        call = new WebCall(HttpMethod.Head, info.url);
        call.Send(TakeSize);
    }

    /// <summary>Ends the attempt soon, as aborted.</summary>
    public void Abort()
    {
        isAborted = true;
        call?.Abort();
    }

    /// <summary>Brings the record up to date. Called once a frame, and at the end.</summary>
    public void Report()
    {
        if (temp == null || info.downloadedSize == heldSize)
            return;
        info.downloadedSize = heldSize;
        info.currProgress = (float)info.downloadedSize / info.downloadSize;
        info.onProgressChange?.Invoke(info.downloadedSize, info.downloadSize);
    }

    void TakeSize(WebCall head)
    {
        if (isAborted)
            EndAborted();
        else if (head.State != WebState.Finished)
        {
            Log.Warning($"Download failed due to network for :{info.fileName}");
            Tell(head.State == WebState.Failed ? CommonGameEventType.HeadFileFailure : CommonGameEventType.HeadFileTimeout, 0, info.retry);
            End(DownloadResult.ServerUnreachable);
        }
        else if (!head.IsSuccess || head.Length is < 0 or > int.MaxValue)
        {
            Log.Warning($"statecode = {(int)head.Status}.Response is not ok! for: {info.url}");
            Tell(CommonGameEventType.HeadFileFailure, 0, info.retry);
            End(DownloadResult.Failed);
        }
        else
        {
            info.downloadSize = (int)head.Length;
            Tell(CommonGameEventType.HeadFileSuccess, info.downloadSize, info.retry);
            Try(FetchRest);
        }
    }

    void FetchRest()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(info.tempPath)!);
        // Without a buffer, what was written counts even if the program ends in the next moment.
        temp = new FileStream(info.tempPath, FileMode.OpenOrCreate, FileAccess.Write, FileShare.Read, bufferSize: 0);
        if (temp.Length > info.downloadSize)
            temp.SetLength(0);
        temp.Seek(0, SeekOrigin.End);
        heldSize = (int)temp.Length;
        Report();
        if (heldSize == info.downloadSize)
        {
            Check();
            return;
        }
        if (!FilePathTools.HasRoomFor(info.downloadSize - heldSize))
            throw new IOException("There is no room for it.", Utils.DiskFull);
        Tell(CommonGameEventType.DownloadFileStart, heldSize);
        call = new WebCall(HttpMethod.Get, info.url) { Received = Write }.With("Range", $"bytes={heldSize}-{info.downloadSize}");
        call.Send(TakeRest);
    }

    /// <summary>Runs on the transfer's own thread.</summary>
    void Write(ReadOnlyMemory<byte> piece)
    {
        if (call!.Status is not (HttpStatusCode.OK or HttpStatusCode.PartialContent))
            return;
        try
        {
            // A server that knows no ranges sends the file from its start.
            if (call.Status == HttpStatusCode.OK && call.BytesReceived == piece.Length)
                temp!.SetLength(heldSize = 0);
            temp!.Write(piece.Span);
            heldSize += piece.Length;
        }
        catch (Exception error)
        {
            writeError = error;
            throw;
        }
    }

    void TakeRest(WebCall get)
    {
        Report();
        if (isAborted)
            EndAborted();
        else if (writeError != null)
            Fail(writeError);
        else if (get.State != WebState.Finished)
        {
            Log.Warning($"Response null. Server unreachable? Try again later. {info.fileName}");
            Tell(CommonGameEventType.DownloadFileFailure, 0, "rep=null");
            End(DownloadResult.ServerUnreachable);
        }
        else if (!get.IsSuccess)
        {
            Log.Warning($"Unexpected response from server: {info.url}, StatusCode = {(int)get.Status}");
            if (get.Status == HttpStatusCode.RequestedRangeNotSatisfiable)
                temp!.SetLength(0);
            Tell(CommonGameEventType.DownloadFileFailure, info.downloadedSize, (int)get.Status);
            End(DownloadResult.Failed);
        }
        else
            Check();
    }

    void Check()
    {
        temp!.Dispose();
        var path = info.tempPath;
        Runtime.Current.MainLoop.Beside(() => AssetUtils.BuildFileMd5(path), md5 => Try(() => Finish(md5)));
    }

    void Finish(string? md5)
    {
        if (isAborted)
        {
            EndAborted();
            return;
        }
        if (md5 != info.fileMd5)
        {
            Log.Warning($"md5 error, retry download:{info.tempPath} =>{md5} ## {info.fileMd5}");
            File.Delete(info.tempPath);
            info.currProgress = 0;
            Tell(CommonGameEventType.DownloadFileFailure, info.downloadedSize, "md5");
            End(DownloadResult.Md5Error);
            return;
        }
        if (!info.isHeldBack)
        {
            VersionManager.Instance.Distrust([info]);
            info.PutInPlace();
        }
        info.currProgress = 1;
        Raise("finish");
        Tell(CommonGameEventType.DownloadFileSuccess, info.downloadedSize);
        End(DownloadResult.Success);
    }

    void Try(Action step)
    {
        try { step(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Fail(error); }
    }

    void Fail(Exception error)
    {
        Log.Warning($"An error occured while downloading {info.tempPath} due to {error.Message}.Cancelling!");
        info.isDiskFull = Utils.IsDiskFull(error);
        var stage = info.isDiskFull ? "DiskFullException" : "IOException";
        Raise(stage);
        Tell(CommonGameEventType.DownloadFileFailure, info.downloadedSize, stage);
        End(DownloadResult.Failed);
    }

    /// <summary>Reports tell of a stopped transfer by the same name as of a stopped question for the size.</summary>
    void EndAborted()
    {
        Tell(CommonGameEventType.HeadFileAbort, 0, info.retry);
        End(DownloadResult.ForceAbort);
    }

    void End(DownloadResult result)
    {
        temp?.Dispose();
        info.result = result;
        ended(this);
    }

    void Raise(string stage) => EventManager.Instance.Trigger<DownloadFileEvent>().Data(info.fileName, stage, info.downloadedSize, "").Trigger();

    void Tell(CommonGameEventType type, params object[] facts) =>
        BIManager.Instance.SendCommonGameEvent(type, [info.fileName, .. facts.Select(fact => Convert.ToString(fact, CultureInfo.InvariantCulture)!)]);
}
