using static UIPopupBattlePassEndBuyController;

/// <summary>Tells the player that a season is over, and leads to what was left in it. Once the next one has begun, only that is told.</summary>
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
        return Model.IsOpened() ? ShowRest(season) : UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassEnd, season) != null;
    }

    public override void AnimCloseWindow(Action? closeCall = null) => base.AnimCloseWindow(closeCall ?? (() => ShowRest(season)));

    protected override void PrivateAwake() => BindEvent("Root/Button", action: _ => AnimCloseWindow());

    /// <summary>Takes the key of the season.</summary>
    protected override void OnOpenWindow(params object?[] objs) => season = objs is [string key, ..] ? key : "";

    /// <summary>What the player has earned is his before he is offered what a ticket would bring.</summary>
    static bool ShowRest(string season)
    {
        if (Model.GetSeason(season) is not { } ended)
            return false;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpEnd, $"{ended.ActivityScore}");
        ended.IsShowEnd = true;
        return ended.IsPurchase ? Open(season, EndBuyOpenType.Receive) : Model.PopCommonReward(season, () => Offer()) || Offer();

        bool Offer() => Open(season, EndBuyOpenType.EndBuy);
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassEnd, "");
}
