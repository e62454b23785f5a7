/// <summary>
/// Shows what was left in a season that is over. Who had no ticket can still buy one, and then gets all of it; else only what
/// everybody gets, which comes along when the window goes.
/// </summary>
public class UIPopupBattlePassEndBuyController : UIWindowController, IPopsUp, ISampled
{
    public enum EndBuyOpenType { EndBuy, Receive }

    readonly EventListeners events = new();
    string season = "";
    EndBuyOpenType type;

    static BattlePassModel Model => BattlePassModel.Instance;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    /// <summary>Beside the next season nobody says goodbye before.</summary>
    public static bool CanShowUI() => UIPopupBattlePassEndController.TellOfRest();

    /// <summary>Opens the window if there is anything to show in it, and says whether it did; else the season is closed.</summary>
    public static bool Open(string season, EndBuyOpenType type)
    {
        if (Model.GetRewardList(season, WithPaid(season, type)).Count == 0)
        {
            Model.PopCommonReward(season);
            return false;
        }
        if (type == EndBuyOpenType.EndBuy)
            OfferPause.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassEndBuy, season, type);
        return true;
    }

    public override void AnimCloseWindow(Action? closeCall = null) => base.AnimCloseWindow(closeCall ?? GoOn);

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
        (season, type) = objs is [string key, EndBuyOpenType opened] ? (key, opened) : ("", EndBuyOpenType.Receive);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpEndBuyPop);
        var rewards = Model.GetRewardList(season, WithPaid(season, type));
        GetItem("Root/Rewards")!.ShowRows(rewards, static (cell, reward) => WareCell.Show(cell, reward.id, reward.count));
        GetItem("Root/BuyButton")!.ActiveSelf = type == EndBuyOpenType.EndBuy;
        GetItem("Root/ReceiveButton")!.ActiveSelf = type == EndBuyOpenType.Receive;
        GetItem<LocalizeText>("Root/Text").SetTerm(type == EndBuyOpenType.Receive ? "ui_battlepass_end_reward" : Model.IsOpened() ? "ui_battlepass_end_again" : "ui_battlepass_end_desc");
    }

    protected override void Destroyed() => events.Clear();

    static bool WithPaid(string season, EndBuyOpenType type) => type == EndBuyOpenType.EndBuy || Model.GetSeason(season) is { IsPurchase: true };

    void GoOn()
    {
        if (type == EndBuyOpenType.EndBuy)
            Open(season, EndBuyOpenType.Receive);
        else
            Model.PopCommonReward(season);
    }

    public static void OpenSample()
    {
        SeasonSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassEndBuy, Model.StorageKey, EndBuyOpenType.EndBuy);
    }
}
