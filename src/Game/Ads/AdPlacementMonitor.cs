/// <summary>Watches a button that offers a video, and reports each time that the player really gets to see the offer.</summary>
public class AdPlacementMonitor : Component
{
    string placementId = "";
    Func<bool>? customCheck;
    bool validShould;

    /// <summary>Adds one to a button. A second one for the same button changes nothing.</summary>
    public static void Bind(SceneObject obj, string placementId, Func<bool>? customCheck = null)
    {
        if (obj.Get<AdPlacementMonitor>() != null)
            return;
        var monitor = obj.Add<AdPlacementMonitor>();
        (monitor.placementId, monitor.customCheck) = (placementId, customCheck);
    }

    public void Check()
    {
        var isOffered = Object.IsActive && Object.Get<Button>() is { IsUsable: true } && IsOnScreen()
            && AdLogicManager.Instance.ShouldShowRV(placementId, withBI: false) && customCheck?.Invoke() != false;
        if (isOffered && !validShould)
        {
            BIManager.Instance.SendCommonMonetizationAdEvent(BiEventCommon.Types.CommonMonetizationAdEventType.CommonMonetizationEventRewardVideoShouldDisplay, placementId, default);
            AdLogicManager.Instance.ValidShouleTotalCnt++;
        }
        validShould = isOffered;
    }

    protected override void Created() => AdLogicManager.Instance.RegisterPlacementMonitor(this);
    protected override void Destroyed() => AdLogicManager.Instance.UnregisterPlacementMonitor(this);

    bool IsOnScreen()
    {
        var place = Interface.ToScreen(Object.Position);
        return place.X > 0
            && place.Y > 0
            && place.X < Layout.Width
            && place.Y < Layout.Height;
    }
}
