/// <summary>Tells the player that a season is over, and leads to what was left in it. Once the next one has begun, only that is told.</summary>
public class UIPopupBattlePassEndController : UIWindowController, IPopsUp, ISampled
{
    string season = "";

    static BattlePassModel Model => BattlePassModel.Instance;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    /// <summary>Who has no ticket is offered one at the end. That waits for a day without another offer.</summary>
    public static bool CanShowUI() => !Model.IsOpened() && Tell(isExpected: false);

    /// <param name="isExpected">Somebody who was at the fair hears at once why he is not any more.</param>
    internal static bool Tell(bool isExpected)
    {
        if (FindEnded(isExpected) is not { } season)
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassEnd, season);
        return true;
    }

    /// <summary>Shows what was left in a season that is over while the next one is there.</summary>
    internal static bool TellOfRest() => Model.IsOpened() && FindEnded(isExpected: false) is { } season && ShowRest(season);

    public override void AnimCloseWindow(Action? closeCall = null) => base.AnimCloseWindow(closeCall ?? (() => ShowRest(season)));

    protected override void PrivateAwake() => BindEvent("Root/Button", action: _ => AnimCloseWindow());

    /// <summary>Takes the key of the season.</summary>
    protected override void OnOpenWindow(params object?[] objs) => season = objs is [string key, ..] ? key : "";

    static string? FindEnded(bool isExpected)
    {
        // Nobody is offered a ticket that he has paid for in another village.
        StoreModel.Instance.GiveOwed();
        return Model.Unlock.IsOpen && Model.GetRewardData() is { } season
            && (isExpected || Model.GetSeason(season) is not { IsPurchase: false } || OfferPause.IsOver) ? season : null;
    }

    static bool ShowRest(string season)
    {
        if (Model.GetSeason(season) is not { } ended)
            return false;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpEnd, $"{ended.ActivityScore}");
        ended.IsShowEnd = true;
        return UIPopupBattlePassEndBuyController.Open(season, ended.IsPurchase ? UIPopupBattlePassEndBuyController.EndBuyOpenType.Receive : UIPopupBattlePassEndBuyController.EndBuyOpenType.EndBuy);
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassEnd, "");
}
