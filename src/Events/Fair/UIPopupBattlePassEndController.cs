/// <summary>Tells the player that a season is over, and leads to what was left in it.</summary>
public class UIPopupBattlePassEndController : UIWindowController, IPopsUp, ISampled
{
    string season = "";

    static BattlePassModel Model => BattlePassModel.Instance;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    /// <summary>Who has no ticket is offered one at the end. That waits for a day without another offer.</summary>
    public static bool CanShowUI() => Tell(isExpected: false);

    /// <param name="isExpected">Somebody who was at the fair hears at once why he is not any more.</param>
    internal static bool Tell(bool isExpected)
    {
        // Nobody is offered a ticket that he has paid for in another village.
        StoreModel.Instance.GiveOwed();
        if (!Model.Unlock.IsOpen || Model.GetRewardData() is not { } season
            || !isExpected && Model.GetSeason(season) is { IsPurchase: false } && !OfferPause.IsOver)
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassEnd, season);
        return true;
    }

    public override void AnimCloseWindow(Action? closeCall = null) => base.AnimCloseWindow(closeCall ?? GoOn);

    protected override void PrivateAwake() => BindEvent("Root/Button", action: _ => AnimCloseWindow());

    /// <summary>Takes the key of the season.</summary>
    protected override void OnOpenWindow(params object?[] objs) => season = objs is [string key, ..] ? key : "";

    void GoOn()
    {
        if (Model.GetSeason(season) is not { } ended)
            return;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpEnd, $"{ended.ActivityScore}");
        ended.IsShowEnd = true;
        UIPopupBattlePassEndBuyController.Open(season, ended.IsPurchase ? UIPopupBattlePassEndBuyController.EndBuyOpenType.Receive : UIPopupBattlePassEndBuyController.EndBuyOpenType.EndBuy);
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassEnd, "");
}
