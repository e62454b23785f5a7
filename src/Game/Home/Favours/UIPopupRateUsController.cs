using static UnlockManager;

/// <summary>Asks how the player likes it here.</summary>
public class UIPopupRateUsController : FavourController, IPopsUp
{
    const string coolTimeKey = "RateUsTime";

    protected override string CoolTimeKey => coolTimeKey;

    /// <summary>Opens the window if it is time to ask and the answer has a place to go, and says whether it did.</summary>
    public static bool CanShowUI()
    {
        if (!IsOpen(MergeUnlockType.RateUs) || Saved.Home.RateUsFinish || IsCooling(coolTimeKey) || Global.StorePage == "")
            return false;
        PopUpRateUs();
        return true;
    }

    /// <summary>Asks now, whatever was asked or answered before.</summary>
    public static void PopUpRateUs(Action? onClose = null)
    {
        Cool(coolTimeKey);
        if (UIManager.Instance.OpenHomeWindow<UIPopupRateUsController>(UINameConst.UIPopupRateUs) is { } window)
            window.OnClose = onClose;
        Saved.Home.RateUsData.LastPopUpTime = Time.DeviceMilliseconds;
    }

    protected override void PrivateAwake()
    {
        base.PrivateAwake();
        // Whoever finds something wanting can say so, once somebody reads it.
        GetItem("Root/LaterButton")!.ActiveSelf = UIManager.HasWindow(UINameConst.UIContactUs);
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        base.OnOpenWindow(objs);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventRateUsPop);
        GooglePlayReviewManager.Instance.Prepare();
    }

    protected override void Finish() => Saved.Home.RateUsFinish = true;

    protected override void Agree()
    {
        GooglePlayReviewManager.Instance.OpenReview();
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventRateUs5);
    }

    protected override void Decline()
    {
        UIManager.Instance.OpenHomeWindow(UINameConst.UIContactUs, false);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventRateUs4);
    }

    protected override void Dismiss() => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventRateUsClose);
}
