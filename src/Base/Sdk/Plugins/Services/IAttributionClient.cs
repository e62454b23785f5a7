namespace Prexel;

/// <summary>Where a player came from, as the attribution service reports it.</summary>
public sealed record Attribution(string TrackerName, string TrackerToken, string Network, string Campaign, string AdGroup, string Creative, string ClickLabel, string Id);

/// <summary>What the attribution service hears.</summary>
public sealed record AttributionEvent(string Token, IReadOnlyList<(string Name, string Value)> Parameters)
{
    public decimal? Revenue { get; init; }
    public string? Currency { get; init; }
    public string? TransactionId { get; init; }
}

/// <summary>A service that tells where players came from.</summary>
public interface IAttributionClient
{
    string Id { get; }
    string AdvertisingId { get; }

    /// <summary>The callback hears on the main loop whenever the service knows more.</summary>
    void Start(string appToken, Action<Attribution> changed);
    void Track(AttributionEvent happened);
    void TrackAdRevenue(double dollars, string network, string unit, string placement);
    void SetParameter(string key, string value);
    void SetPushToken(string token);
}

/// <summary>Knows nobody and tells nobody.</summary>
sealed class LocalAttribution : IAttributionClient
{
    public string Id => "";
    public string AdvertisingId => "";

    public void Start(string appToken, Action<Attribution> changed) { }
    public void Track(AttributionEvent happened) => Log.Debug($"Attribution {happened.Token}");
    public void TrackAdRevenue(double dollars, string network, string unit, string placement) { }
    public void SetParameter(string key, string value) { }
    public void SetPushToken(string token) { }
}
