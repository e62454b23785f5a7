using static GameBIManager;

/// <summary>What an event that is over still owes, and a button that hands it all over.</summary>
public class UIPopupActivityUnCollectRewardController : EventWindow, IPopsUp, ISampled
{
    List<ResData> rewards = [];
    ItemChangeReasonArgs reason;
    Action? closed, taken;
    bool isTaken;

    public static bool CanShowUI() => ActivityManager.Instance.OfferRest();

    /// <summary>There is nothing to do here but to take it.</summary>
    public override bool OnBack()
    {
        Take();
        return true;
    }

    protected override void PrivateAwake()
    {
        BindEvent("Root/CloseButton", action: _ => Take())!.ActiveSelf = false;
        BindEvent("Root/Button", action: _ => Take());
    }

    /// <summary>Takes the rewards, the reason, and what happens when the window has gone and when they are taken.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is not [List<ResData> owed, ItemChangeReasonArgs why, var whenClosed, var whenTaken])
            return;
        rewards = owed;
        reason = why;
        closed = (Action?)whenClosed;
        taken = (Action?)whenTaken;
        isTaken = false;
        GetItem("Root/Scroll View/Viewport/Content")!.ShowRows(rewards, Show);
    }

    /// <summary>The player has it before anything is shown.</summary>
    void Take()
    {
        if (isTaken)
            return;
        isTaken = true;
        CommonRewardManager.Instance.PopCommonReward(rewards, CurrencyGroupManager.Instance.currencyController, autoAddRes: true, reason, Leave);
        taken?.Invoke();
    }

    /// <summary>The window may have gone while the rewards flew.</summary>
    void Leave()
    {
        if (this.Exists())
            AnimCloseWindow(closed);
    }

    public static void OpenSample() => CommonRewardManager.Instance.PopActivityUnCollectReward(
        [new(201, 25), new(101, 5), new(50001, 1), new(10004, 1), new(102, 60)], new(ItemChangeReason.MonkeyReward), closed: null, taken: null);
}
