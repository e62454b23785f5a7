/// <summary>She introduces herself. Before it begins the window counts down to that; afterwards whoever leaves it takes part.</summary>
public class UIPopupMermaidStartPreviewController : UIWindowController, ISampled
{
    static MermaidModel River => MermaidModel.Instance;

    public override void ClickUIMask() => AnimCloseWindow(static () => Talk());

    protected override void PrivateAwake()
    {
        BindEvent("Root/Button", action: _ => AnimCloseWindow(static () =>
        {
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventMermaidPop);
            Talk(static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidMain));
        }));
        // The cheapest place and the dearest.
        GetItem("Root/RewardGroup")!.ShowRows([River.GetExchangeRewards[0], River.GetExchangeRewards[^1]], static (cell, place) =>
        {
            cell.Find("Icon")!.Get<Image>()!.Sprite = RiverChests.PictureOf(place.RewardId);
            cell.Find("Text")!.Get<Label>()!.Text = Utils.FormatNumber(place.ExchangeScore);
        });
        BindEvent("Root/ButtonHelp", action: static _ => UIManager.Instance.OpenHomeWindow(UINameConst.MermaidHelp));
        UpdateTimeText();
        Repeat(nameof(UpdateTimeText), 1, 1, UpdateTimeText);
    }

    protected override void OnCloseWindow(bool destroy)
    {
        if (!River.IsPreheating() && River.GetActivityLeftTime() > 0)
            River.StartActivity();
    }

    /// <summary>She says who she is, once.</summary>
    static void Talk(Action? goOn = null)
    {
        if (!River.IsPreheating())
            StorySubSystem.Instance.Trigger(StoryTrigger.CloseUI, "UIPopupMermaidStartPreview", _ => goOn?.Invoke());
    }

    void UpdateTimeText()
    {
        var isAnnounced = River.IsPreheating();
        GetItem("Root/Button")!.ActiveSelf = !isAnnounced;
        GetItem<LocalizeText>("Root/Text (1)").SetTerm(isAnnounced ? "UI_river_until" : "UI_river_start2");
        GetItem("Root/TimeGroup")!.ActiveSelf = isAnnounced;
        GetItem<Label>("Root/TimeGroup/TimeText").Text = isAnnounced ? River.GetActivityPreheatLeftTimeString() : River.GetActivityLeftTimeString();
        if (River.GetActivityLeftTime() == 0)
            AnimCloseWindow();
    }

    public static void OpenSample()
    {
        RiverSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidStartPreview);
    }
}
