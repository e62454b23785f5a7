using static CoolingTimeManager.CDType;

/// <summary>What the game tells its makers.</summary>
public sealed class AnalyticsFeature : Feature
{
    const string EnterKey = "GAME_EVENT_ENTER_MAIN_UI";

    /// <summary>Outside trackers hear only of the events in this table.</summary>
    public override void ReadTables()
    {
        BIManager.Instance.ClearThirdPartyTrackingConfigs();
        foreach (var row in GlobalConfigManager.Instance.trackedEvents)
            BIManager.Instance.AddThirdPartyTrackingConfig(row.name, new() { eventName = row.name, enableAdjust = true, enableFirebase = row.analytics, adjustEventToken = row.token });
    }

    public override void ComeHome(bool isFirst)
    {
        if (!isFirst)
            return;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtueLobby, BoundAccount());
        if (CoolingTimeManager.Instance.IsCooling(OtherDay, EnterKey))
            return;
        CoolingTimeManager.Instance.UpdateCoolTime(OtherDay, EnterKey, Time.DeviceMilliseconds);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventEnterMainUi);
    }

    public override void Welcome() => PlayerPropertiesManager.Instance.Init();

    /// <summary>How the analytics tell players apart: 3 with Apple, 2 with Facebook, 1 with neither.</summary>
    static string BoundAccount()
    {
        var common = Saved.Common;
        return common.AppleAccountId != "" ? "3" : common.FacebookId != "" ? "2" : "1";
    }
}
