using System.Collections.Concurrent;

namespace ZorvanSDK;

/// <summary>Runs an action at once and refuses its key for a while.</summary>
public class SingleActionManager
{
    static readonly PerRuntime<SingleActionManager> instance = new(() => new SingleActionManager());

    readonly ConcurrentDictionary<string, long> timeRecord = new();

    public static SingleActionManager Instance => instance.Value;

    /// <summary>From any thread, on the caller's thread. The freeze is in milliseconds.</summary>
    public void ExecuteOnceInFreezeTime(string? key, int freezeTime, Action? action)
    {
        if (action == null || string.IsNullOrEmpty(key))
            return;
        if (timeRecord.TryGetValue(key, out var until) && until > Time.DeviceMilliseconds)
        {
            Log.Info($"SingleActionManager: Task is frozen: key {key}");
            return;
        }
        action();
        if (freezeTime >= 1)
            timeRecord[key] = Time.DeviceMilliseconds + freezeTime;
    }
}
