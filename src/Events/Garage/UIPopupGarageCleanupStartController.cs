/// <summary>Tells of the garage, and of what its last shelf brings.</summary>
public class UIPopupGarageCleanupStartController : EventWindow, IPopsUp, ISampled
{
    static GarageCleanupModel Model => GarageCleanupModel.Instance;

    /// <summary>Until the player has answered. The end of an earlier run comes first.</summary>
    public static bool CanShowUI()
    {
        if (!Model.IsOpened() || Model.Record.IsShowStart || Model.EndedRun() != null)
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupGarageCleanupStart);
        return true;
    }

    /// <summary>However the player leaves, the garage is open.</summary>
    public override void AnimCloseWindow(Action? closeCall = null)
    {
        Model.StartActivity();
        base.AnimCloseWindow(closeCall);
    }

    protected override void PrivateAwake()
    {
        BindEvent("Root/Button", action: _ => AnimCloseWindow(OpenShelves));
        CountDown("Root/TimeGroup/TimeText", Model.GetActivityLeftTimeString, static () => !Model.IsOpened(), () => AnimCloseWindow());
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventGarageCleanParticipate);
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        var last = Model.Shelves[^1];
        GetItem("Root/RewardGroup")!.ShowRows([new(last.FullReward[0], last.FullRewardCount[0]), new(last.DiagonalsReward[0], last.DiagonalsRewardCount[0]), new ResData(last.RowReward[0], last.RowRewardCount[0])], Show);
    }

    /// <summary>The event may be over meanwhile.</summary>
    static void OpenShelves()
    {
        if (Model.IsOpened())
            UIManager.Instance.OpenHomeWindow(UINameConst.UIGarageCleanupMain);
    }

    public static void OpenSample()
    {
        GarageSample.Begin(hasStarted: false);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupGarageCleanupStart);
    }
}
