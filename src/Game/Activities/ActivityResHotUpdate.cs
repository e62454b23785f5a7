/// <summary>
/// The files that events bring along. An event stays closed until its last one is there. Beside each that has arrived lies an
/// empty file that names its version, so that nothing is fetched twice.
/// </summary>
public class ActivityResHotUpdate : Singleton<ActivityResHotUpdate>
{
    readonly Dictionary<string, IReadOnlyList<string>> files = [];
    readonly HashSet<string> incomplete = [];

    /// <summary>Whether an event has all of its files; one that needs none has.</summary>
    public bool IsActivityResourcesDownloaded(string activityId) => !incomplete.Contains(activityId);

    /// <summary>Notes what an event needs, in place of what it needed before.</summary>
    public void SetActivityRes(string activityId, IReadOnlyList<string> names)
    {
        files[activityId] = names;
        CheckActivityResState(activityId);
    }

    /// <summary>Fetches what is missing. A file that fails is tried again with the next list of events.</summary>
    public void TryPullActivityRes()
    {
        foreach (var id in incomplete.ToList())
            foreach (var name in files[id])
                if (MarkerOf(name) is not { } marker)
                    Log.Error($"The event {id} cannot have the file \"{name}\", so that it stays closed.");
                else if (!IsThere(name))
                    DownloadManager.Instance.DownloadInSeconds(id, name, ActivityResType.Activity, done => DownLoadPost(done, id, marker));
    }

    void CheckActivityResState(string activityId)
    {
        if (files[activityId].All(IsThere))
            incomplete.Remove(activityId);
        else
            incomplete.Add(activityId);
    }

    void DownLoadPost(DownloadInfo done, string activityId, string marker)
    {
        if (done.result == DownloadResult.ForceAbort)
            return;
        if (done.result != DownloadResult.Success)
        {
            Log.Warning($"can not download : {done.url}");
            return;
        }
        try { File.Create(marker).Dispose(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error($"{marker} could not be written", error); }
        CheckActivityResState(activityId);
    }

    /// <summary>Whether a file is there in the wanted version. One that was found damaged is gone, and its marker is not.</summary>
    static bool IsThere(string name) => File.Exists(MarkerOf(name)) && ActivityFileName.TryParse(name, out var parsed) && FilePathTools.IsFileExists(parsed.File);

    /// <summary>Null for a name that leads out of the download folder, or is none.</summary>
    static string? MarkerOf(string name) =>
        ActivityFileName.TryParse(name, out var parsed) && FilePathTools.TryGetBundleLoadPath($"{parsed.File}.{parsed.Version}", out var path) ? path : null;
}
