/// <summary>
/// Shows what was left in a season that is over. Who had a ticket gets it when the window goes; others can still buy one, and then
/// get it, too.
/// </summary>
public class UIPopupBattlePassEndBuyController : UIWindowController, ISampled
{
    public enum EndBuyOpenType { EndBuy, Receive }

    readonly EventListeners events = new();
    string season = "";

    static BattlePassModel Model => BattlePassModel.Instance;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    /// <summary>Opens the window if there is anything to show in it, and says whether it did; else the season is closed.</summary>
    public static bool Open(string season, EndBuyOpenType type)
    {
        if (Model.GetRewardList(season).Count == 0)
        {
            Model.PopCommonReward(season);
            return false;
        }
        if (type == EndBuyOpenType.EndBuy)
            OfferPause.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassEndBuy, season, type);
        return true;
    }

    public override void AnimCloseWindow(Action? closeCall = null) => base.AnimCloseWindow(closeCall ?? (() => Model.PopCommonReward(season)));

    protected override void PrivateAwake()
    {
        GetItem<Label>("Root/BuyButton/Text").Text = StoreModel.Instance.GetPrice(BattlePassModel.EndShopId);
        BindEvent("Root/ReceiveButton", action: _ => AnimCloseWindow());
        BindEvent("Root/BuyButton", action: _ =>
        {
            Model.OfferEnded(season);
            StoreModel.Instance.Purchase(BattlePassModel.EndShopId, "battlePass");
        });
        events.Add(EventEnum.BATTLE_PASS_PURCHASE, _ => AnimCloseWindow(static () => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpEndBuyBuySuccess)));
    }

    /// <summary>Takes the key of the season, and whether its ticket is still for sale.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        (season, var type) = objs is [string key, EndBuyOpenType opened] ? (key, opened) : ("", EndBuyOpenType.Receive);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpEndBuyPop);
        GetItem("Root/Rewards")!.ShowRows(Model.GetRewardList(season), static (cell, reward) => WareCell.Show(cell, reward.id, reward.count));
        GetItem("Root/BuyButton")!.ActiveSelf = type == EndBuyOpenType.EndBuy;
        GetItem("Root/ReceiveButton")!.ActiveSelf = type == EndBuyOpenType.Receive;
        GetItem<LocalizeText>("Root/Text").SetTerm(type == EndBuyOpenType.Receive ? "ui_battlepass_end_reward" : Model.IsOpened() ? "ui_battlepass_end_again" : "ui_battlepass_end_desc");
    }

    protected override void Destroyed() => events.Clear();

    public static void OpenSample()
    {
        SeasonSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassEndBuy, Model.StorageKey, EndBuyOpenType.EndBuy);
    }
}
