namespace Prexel;

/// <summary>A service that counts events and collects crashes.</summary>
public interface IAnalyticsClient
{
    /// <summary>Whether the service can work on this device.</summary>
    Task<bool> Start();

    void LogEvent(string name, params ReadOnlySpan<(string Name, object Value)> parameters);
    void LogException(Exception exception);
}

/// <summary>Writes the events into the log.</summary>
sealed class LocalAnalytics : IAnalyticsClient
{
    public Task<bool> Start() => Task.FromResult(true);

    public void LogEvent(string name, params ReadOnlySpan<(string Name, object Value)> parameters)
    {
        if (Log.Least == LogLevel.Debug)
            Log.Debug($"Analytics {name} {string.Join(", ", parameters.ToArray().Select(one => $"{one.Name} = {one.Value}"))}");
    }

    public void LogException(Exception exception) { }
}
