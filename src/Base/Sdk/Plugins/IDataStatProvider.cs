namespace Prexel;

/// <summary>A plug-in that counts events and knows the installation by an id of its own.</summary>
public abstract class IDataStatProvider : IServiceProvider
{
    public abstract void Initialize();
    public abstract void TrackEvent(string eventId, long secondsInUTC, string info);
    public abstract string GetTrackeeID();
    public abstract string GetTrackerUrl(string name);
}
