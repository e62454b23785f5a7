namespace ZorvanSDK.Network.BI;

/// <summary>Tells outside trackers the few events that they may know, by name.</summary>
public partial class BIManager
{
    const ulong DayMilliseconds = 86_400_000;

    readonly Dictionary<string, ThirdPartyTrackingConfig> thirdPartyTrackingConfigs = [];

    /// <summary>Adds what becomes of an event. A second entry for the same one is a mistake.</summary>
    public void AddThirdPartyTrackingConfig(string gameEvent, ThirdPartyTrackingConfig config) => thirdPartyTrackingConfigs.Add(KeyOf(gameEvent), config);

    public ThirdPartyTrackingConfig? GetThirdPartyTrackingConfig(string gameEvent) => thirdPartyTrackingConfigs.GetValueOrDefault(KeyOf(gameEvent));

    public void ClearThirdPartyTrackingConfigs() => thirdPartyTrackingConfigs.Clear();

    public void onThirdPartyTracking(string gameEventType) => ThirdPartyTrack(gameEventType, null);

    public void ThirdPartyTrack(string eventName, IReadOnlyDictionary<string, object>? parameters)
    {
        if (GetThirdPartyTrackingConfig(eventName) is not { } config)
            return;
        var services = Prexel.SDK.GetInstance();
        if (config.enableFirebase)
            services.firebasePlugin?.TrackEvent(eventName, parameters);
        if (config.enableAdjust && config.adjustEventToken != "")
            services.adjustPlugin?.TrackEvent(eventName, 0, parameters is { Count: > 0 } ? Json.Write(parameters) : "{}");
        if (config.enableFacebook && OutsideServices.Instance.Facebook.IsInitialized)
            OutsideServices.Instance.Facebook.LogAppEvent(eventName, parameters is { Count: > 0 } ? 0 : null, parameters);
    }

    /// <summary>Tells what a purchase adds to a player's worth, in the first days after the installation and above a threshold. Amounts are US cents.</summary>
    public void TrackIAPLTV(string eventName, ulong revenue, ulong threshold, uint day)
    {
        var player = Saved.Common;
        if (player.InstalledAt < player.UpdatedAt && player.UpdatedAt - player.InstalledAt >= day * DayMilliseconds)
            return;
        var total = player.RevenueUSDCents;
        if (total < threshold || total < revenue)
            return;
        var value = total - revenue < threshold ? total : revenue;
        ThirdPartyTrack(eventName, new Dictionary<string, object> { ["value"] = value / 100.0, ["currency"] = "USD" });
    }

    /// <summary>"GAME_EVENT_Reach_LV5" and "GameEventReachLv5" are the same event.</summary>
    static string KeyOf(string name) => name.Replace("_", "").ToLowerInvariant();
}
