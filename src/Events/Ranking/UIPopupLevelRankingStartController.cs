/// <summary>Tells the player of a race and its first prizes, and leads to the river.</summary>
public class UIPopupLevelRankingStartController : EventWindow, ISampled
{
    static DailyRankModel Model => DailyRankModel.Instance;

    protected override void PrivateAwake()
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventDailyRankPop);
        Model.Record.IsShowStartView = true;
        BindEvent("Root/MainGroup/PlayButton", action: _ => Join());
        BindEvent("Root/MainGroup/CloseButton", action: _ => AnimCloseWindow());
        RaceWindow.ShowPrizes(GetItem("Root/BGGroup")!, Model.Record);
        CountDown("Root/MainGroup/TimeGroup/TimeText", Model.GetActiveTime, static () => !Model.IsOpenActivity(), () => AnimCloseWindow());
    }

    void Join()
    {
        EventDispatcher.Instance.DispatchEvent(new ActionCounted(TaskStatisticsModel.CustomType.joinRank, 1));
        AnimCloseWindow(static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLevelRankingShow));
    }

    public static void OpenSample()
    {
        RaceSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLevelRankingStart);
    }
}
