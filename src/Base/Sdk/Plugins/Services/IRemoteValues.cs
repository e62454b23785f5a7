namespace Prexel;

public enum FetchStatus { Success, Failure, Pending }
public enum FetchFailure { Invalid, Throttled, Error }

/// <summary>How the last fetch of remote values ended.</summary>
public sealed record FetchInfo(FetchStatus Status, FetchFailure Failure, DateTimeOffset ThrottledUntil, DateTimeOffset FetchedAt);

/// <summary>A service that keeps texts and switches for the game. What it lacks reads as "" and false.</summary>
public interface IRemoteValues
{
    FetchInfo Info { get; }

    string GetText(string key);
    bool GetFlag(string key);

    /// <summary>Fetches the values unless they are younger than this, and makes them count.</summary>
    Task Fetch(TimeSpan keepFor);
}

/// <summary>A service that has no values.</summary>
sealed class NoRemoteValues : IRemoteValues
{
    public FetchInfo Info { get; private set; } = new(FetchStatus.Pending, FetchFailure.Invalid, default, default);

    public string GetText(string key) => "";
    public bool GetFlag(string key) => false;

    public Task Fetch(TimeSpan keepFor)
    {
        Info = Info with { Status = FetchStatus.Success, FetchedAt = Time.DeviceNow };
        return Task.CompletedTask;
    }
}
