/// <summary>The player's time at the river is over, but the tide can wait: another day is for sale.</summary>
public class UIPopupMermaidAddDayController : UIWindowController, ISampled
{
    readonly EventListeners events = new();

    static MermaidModel River => MermaidModel.Instance;

    protected override void PrivateAwake()
    {
        BindEvent("Root/BuyButton", action: _ => OnBtnBuy());
        BindEvent("Root/NoButton", action: _ => AnimCloseWindow());
        BindEvent("Root/ButtonHelp", action: static _ => UIManager.Instance.OpenHomeWindow(UINameConst.MermaidHelp));
        events.Add(EventEnum.MERMAID_PURCHASE_SUCCESS, _ => AnimCloseWindow(StoreModel.Instance.OnPurchaseAniFinish));
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        GetItem("Root/DayGroup/TimeGroup/TimeText")!.GetOrAdd<LocalizeText>().SetTerm("ui_event_mermaid_extend_time_desc2");
        GetItem<Label>("Root/BuyButton/Text1").Text = StoreModel.Instance.GetPrice(River.Times?.ExtendBuyShopId ?? 0);
        Repeat(nameof(UpdateTimeText), 0, 1, UpdateTimeText);
    }

    protected override void Destroyed() => events.Clear();

    /// <summary>The offer goes when it is too late for it. A purchase closes it in its own way.</summary>
    void UpdateTimeText()
    {
        GetItem("Root/DayGroup/Text2")!.GetOrAdd<LocalizeText>().SetTerm("ui_event_mermaid_extend_time_desc4", River.GetActivityExtendBuyWaitLeftTimeString());
        if (River is { IsWaitBuyExtendDay: false, Record.IsBuyEntendDay: false })
            AnimCloseWindow();
    }

    void OnBtnBuy()
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventMermaidExtendExtendButton);
        StoreModel.Instance.Purchase(River.Times?.ExtendBuyShopId ?? 0);
    }

    public static void OpenSample()
    {
        RiverSample.Begin(isOver: true);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidAddDay);
    }
}
