/// <summary>What the game tells its makers.</summary>
public sealed class AnalyticsFeature : Feature
{
    public override void Listen(EventDispatcher events) => events.AddEventListener<ThingsMerged>(static merged =>
        MergeFtueBiManager.Instance.SendFtueBi(MergeFtueBiManager.SendType.Merge, merged.Made));

    /// <summary>Outside trackers hear only of the events in this table.</summary>
    public override void ReadTables()
    {
        BIManager.Instance.ClearThirdPartyTrackingConfigs();
        foreach (var row in GlobalConfigManager.Instance.trackedEvents)
            BIManager.Instance.AddThirdPartyTrackingConfig(row.name, new() { eventName = row.name, enableAdjust = true, enableFirebase = row.analytics, adjustEventToken = row.token });
    }

    public override void Welcome() => PlayerPropertiesManager.Instance.Init();
}
