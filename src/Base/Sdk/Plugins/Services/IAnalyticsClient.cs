namespace Prexel;

/// <summary>A service that counts events, collects crashes, and reaches players who are away.</summary>
public interface IAnalyticsClient
{
    /// <summary>Whether the service can work on this device.</summary>
    Task<bool> Start();

    /// <summary>Tells from now on, on any thread, by which token the service finds this device, and which links it brings.</summary>
    void Listen(Action<string> tokenCame, Action<Uri> linkCame);

    /// <summary>Names the player to whom events and crashes belong.</summary>
    void SetUserId(string id);

    void LogEvent(string name, params ReadOnlySpan<(string Name, object Value)> parameters);
    void LogException(Exception exception);
}

/// <summary>Writes the events into the log.</summary>
sealed class LocalAnalytics : IAnalyticsClient
{
    public Task<bool> Start() => Task.FromResult(true);
    public void Listen(Action<string> tokenCame, Action<Uri> linkCame) { }
    public void SetUserId(string id) => Log.Debug($"Analytics of player {id}");

    public void LogEvent(string name, params ReadOnlySpan<(string Name, object Value)> parameters)
    {
        if (Log.Least == LogLevel.Debug)
            Log.Debug($"Analytics {name} {string.Join(", ", parameters.ToArray().Select(one => $"{one.Name} = {one.Value}"))}");
    }

    public void LogException(Exception exception) { }
}
