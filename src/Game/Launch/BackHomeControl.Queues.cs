using static AutoPopUI;
using static UINameConst;

/// <summary>
/// The windows that may come up by themselves. Each says whether its time has come (<see cref="IPopsUp"/>), and has its place
/// among the others of its rank: what is owed, what is new, and the rest, of which what asks for money comes last.
/// </summary>
public static partial class BackHomeControl
{
    static readonly PerRuntime<AutoPopUI[]> turns = new(static () =>
    [
        new(DeepLinkModel.CanShowUI, UIPopupMail, UIPopupReward) { BackHome = 10, DayRetrieve = 10, IsOwed = true },
        new(DaysManager.Instance.CanShowRetrieveReward, UIPopupRewardItem) { DayRetrieve = 20, IsOwed = true },
        new(UpdateRewardManager.CanShow, UIPopupRewardItem) { DayRetrieve = 30, IsOwed = true },
        Of(UIPopupActivityUnCollectReward, UIPopupReward) with { DayRetrieve = 40, BackHome = 35, Staying = 10, BetweenOrders = 10, IsOwed = true, TellsOfEnd = true },
        Of(UIDailyBouns) with { BackHome = 20, FirstHome = 10, IsOwed = true },
        new(MasterCardModel.Instance.GetDailyReward, UIPopupReward) { BackHome = 30, FirstHome = 20, IsOwed = true },
        new(PayRebate.Bring, UIPopupPayRebate, UIPopupPayRebateLocal, UIPopupReward) { BackHome = 36, FirstHome = 25, BetweenOrders = 15, IsOwed = true },
        Of(UIPopupRateUs, UIContactUs) with { BackHome = 40 },
        Of(UIPopupLikeUs, UIPopupReward) with { BackHome = 80 },
        Of(UIDailyRV) with { BackHome = 140 },
        Of(UIPopupPayRebate) with { BackHome = 170, BetweenOrders = 40, IsOffer = true },
        Of(UIPopupPayRebateLocal) with { BackHome = 180, BetweenOrders = 50, IsOffer = true },
        new(EnergyTorrentModel.Instance.CanShowUI, UIPopupEnergyTorrentMain, UIPopupEnergyTorrentStart) { EnterGame = 20 },
        new(UIMasterCardController.CheckRenewal, UIMasterCard) { BackHome = 190, IsOffer = true },
        Of(UIPopupIcebreakingPack, UIPopupReward) with { BackHome = 200, FirstHome = 130, BetweenOrders = 20, IsOffer = true },
        Of(UIPopupIcebreakingPackLow, UIPopupReward) with { BackHome = 210, BetweenOrders = 30, IsOffer = true },
        Of(UIDailyPack) with { BackHome = 220, IsOffer = true },
        Of(UISealPack, UIPopupReward) with { BackHome = 250, IsOffer = true },
        Of(UIDolphinPack, UIPopupReward) with { BackHome = 260, IsOffer = true },
        // There is one on every day, which would leave no turn to the others.
        Of(UIMasterCard, UIPopupReward) with { BackHome = 290, IsOffer = true },
        new(MysteryGiftModel.Instance.TryShowMysteryGift, UIPopupMysteryGift) { BetweenOrders = 60, ComesOften = true },
        new(PigBankModel.Instance.CanShow, UIPopupPigBox) { BetweenOrders = 70, IsOffer = true },
        AtNewLevel(UIPopupIcebreakingPack, UIPopupReward) with { LevelUp = 10, IsOffer = true },
        AtNewLevel(UIDailyPack, UIPopupReward) with { LevelUp = 20, IsOffer = true },
        .. Features.All.SelectMany(static feature => feature.PopUps),
    ]);

    /// <summary>All turns, in no order.</summary>
    public static IReadOnlyList<AutoPopUI> Turns => turns.Value;

    /// <summary>The windows of an occasion in their order, as those of <see cref="AutoPopUI.BackHome"/>.</summary>
    public static IReadOnlyList<AutoPopUI> QueueOf(Func<AutoPopUI, int?> occasion) =>
        [.. turns.Value.Where(turn => occasion(turn) != null).OrderBy(static turn => turn.Rank).ThenBy(occasion)];
}
