/// <summary>Shows what a race brings, and how long it goes on. Nobody takes part from here.</summary>
public class UIPopupLevelRankingStartPreviewController : EventWindow, ISampled
{
    static DailyRankModel Model => DailyRankModel.Instance;

    protected override void PrivateAwake()
    {
        BindEvent("Root/MainGroup/PlayButton", action: _ => AnimCloseWindow());
        RaceWindow.ShowPrizes(GetItem("Root/BGGroup")!, Model.Record);
        CountDown("Root/MainGroup/TimeGroup/TimeText", Model.GetActiveTime, static () => !Model.IsOpenActivity(), () => AnimCloseWindow());
    }

    public static void OpenSample()
    {
        RaceSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLevelRankingStartPreview);
    }
}
