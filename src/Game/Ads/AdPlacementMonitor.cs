/// <summary>Watches a button that offers an ad, a video unless said otherwise, and reports each time that the player really gets to see the offer.</summary>
public class AdPlacementMonitor : Component
{
    string placementId = "";
    Func<bool>? customCheck;
    bool validShould;

    /// <summary>Adds one to a button. A second one for the same button changes nothing.</summary>
    public static void Bind(SceneObject obj, string placementId, Func<bool>? customCheck = null) => Bind<AdPlacementMonitor>(obj, placementId, customCheck);

    protected static void Bind<T>(SceneObject obj, string placementId, Func<bool>? customCheck) where T : AdPlacementMonitor, new()
    {
        if (obj.Get<T>() != null)
            return;
        var monitor = obj.Add<T>();
        (monitor.placementId, monitor.customCheck) = (placementId, customCheck);
    }

    /// <summary>What is reported.</summary>
    protected virtual BiEventCommon.Types.CommonMonetizationAdEventType Offered => BiEventCommon.Types.CommonMonetizationAdEventType.CommonMonetizationEventRewardVideoShouldDisplay;

    public void Check()
    {
        var isOffered = Object.IsActive && Object.Get<Button>() is { IsUsable: true } && CanShow(placementId) && customCheck?.Invoke() != false;
        if (isOffered && !validShould)
        {
            BIManager.Instance.SendCommonMonetizationAdEvent(Offered, placementId, default);
            AdLogicManager.Instance.ValidShouleTotalCnt++;
        }
        validShould = isOffered;
    }

    /// <summary>Whether the player would get the ad from a button that he can press.</summary>
    protected virtual bool CanShow(string placement) => IsOnScreen() && AdLogicManager.Instance.ShouldShowRV(placement, withBI: false);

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
