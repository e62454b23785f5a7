namespace ZorvanSDK.Asset;

/// <summary>
/// Fetches single files by their address: four at a time, and at most one more in each frame. Whoever asked hears once how
/// it went, with the answer if there is one.
/// </summary>
public class CustomDownloadSubsystem : GlobalSystem<CustomDownloadSubsystem>, IUpdatable
{
    const int MaxDownloadCount = 4;
    const double MostSeconds = 10;

    readonly Queue<(string Address, Action<bool, WebCall?>? Callback)> pendingDownloads = new();

    /// <summary>Transfers that run now.</summary>
    public int CurrentDownloadCount { get; private set; }

    public void Download(string fileUrl, Action<bool, WebCall?>? callback) => pendingDownloads.Enqueue((fileUrl, callback));

    /// <summary>Forgets what has not begun. Running transfers go on and answer.</summary>
    public void CancelAllDownloading() => pendingDownloads.Clear();

    public void Update(float deltaTime)
    {
        if (CurrentDownloadCount < MaxDownloadCount && pendingDownloads.TryDequeue(out var next))
            Begin(next.Address, next.Callback);
    }

    void Begin(string address, Action<bool, WebCall?>? callback)
    {
        if (address == "")
        {
            callback?.Invoke(false, null);
            return;
        }
        CurrentDownloadCount++;
        new WebCall(HttpMethod.Get, address) { Seconds = MostSeconds }.Send(call => Finish(call, callback));
    }

    void Finish(WebCall call, Action<bool, WebCall?>? callback)
    {
        CurrentDownloadCount--;
        var isThere = call.State == WebState.Finished && (int)call.Status is >= 200 and < 300;
        if (!isThere)
            Log.Warning($"{call.Address} could not be fetched: {call.State} {(int)call.Status}");
        callback?.Invoke(isThere, isThere ? call : null);
    }
}
