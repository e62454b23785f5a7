namespace Gameplay;

/// <summary>Measures in whole seconds how long downloads take.</summary>
public class DownloadRecorder : GlobalSystem<DownloadRecorder>
{
    readonly Dictionary<string, int> startDownloadTime = new(16);

    static int Now => (int)Time.Seconds;

    public void Start(string key) => startDownloadTime[key] = Now;

    /// <summary>Seconds since the start, 0 for a download that was not started.</summary>
    public int GetDownloadTime(string key) => startDownloadTime.TryGetValue(key, out var start) ? Now - start : 0;

    public int End(string key)
    {
        var time = GetDownloadTime(key);
        startDownloadTime.Remove(key);
        return time;
    }
}
