using System.Collections.Concurrent;

namespace ZorvanSDK;

/// <summary>Runs an action on the main loop some time after it was last asked for; of several with one key only the newest.</summary>
public class DelayActionManager
{
    const float CD = 0.1f;

    static readonly PerRuntime<DelayActionManager> instance = new(() => new DelayActionManager());

    readonly ConcurrentDictionary<string, (double Due, Action Action)> waiting = new();
    float current_time;

    /// <summary>Any thread may come first, but only the main loop may touch the scene, in which the timers live.</summary>
    public DelayActionManager() => Runtime.Current.MainLoop.Post(_ => TimerManager.Instance.AddDelegate(Update), null);

    public static DelayActionManager Instance => instance.Value;

    /// <summary>From any thread. Without a delay the action runs at once, on the caller's thread.</summary>
    public void DebounceInMainThread(string? key, int timeMs, Action? action)
    {
        if (action == null || string.IsNullOrEmpty(key))
            return;
        if (timeMs < 1)
            action();
        else
            waiting[key] = (Time.RealSeconds + timeMs / 1000.0, action);
    }

    void Update(float delta)
    {
        current_time += delta;
        if (current_time < CD)
            return;
        current_time = 0;
        if (waiting.IsEmpty)
            return;
        foreach (var entry in waiting)
            // Taken out first, so that the action can ask for its own key again.
            if (entry.Value.Due <= Time.RealSeconds && waiting.TryRemove(entry))
                try { entry.Value.Action(); }
                catch (Exception error) { Log.Error($"The delayed action \"{entry.Key}\" failed: {error}"); }
    }
}
