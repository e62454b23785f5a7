using static AutoPopUI;
using static UINameConst;

/// <summary>
/// The windows that may come up by themselves, in their order. Each says whether its time has come (<see cref="IPopsUp"/>); a
/// feature joins by that alone.
/// </summary>
public static partial class BackHomeControl
{
    static readonly PerRuntime<Queues> queues = new(static () => new());

    sealed class Queues
    {
        /// <summary>Back from the board or another game. Presents come first, and what asks for money last.</summary>
        public readonly AutoPopUI[] BackHome =
        [
            new(DeepLinkModel.CanShowUI, UIPopupMail, UIPopupReward),
            Of(UIDailyBouns),
            new(MasterCardModel.Instance.GetDailyReward, UIPopupReward),
            Of(UIPopupRateUs),
            Of(UIPopupBattlePassEnd, UIPopupBattlePassEndBuy, UIPopupReward),
            Of(UIPopupMermaidMain, UIPopupMermaidStartPreview, MermaidMapPreview, MermaidMapBuild, UIPopupMermaidAddDay) with { IsSingle = true },
            Of(UIPopupBattlePassRefresh, UIBattlePassReward),
            Of(UIPopupLikeUs, UIPopupReward),
            Of(UIBattlePassMain, UIPopupBattlePassStart),
            Of(UIDogMain, UIDogStart),
            Of(UIPopupGarageCleanupStart, UIGarageCleanupMain),
            Of(UIPopupLevelRankingShow, UIPopupLevelRankingStart, UIPopupLevelRankingMain, UIPopupReward),
            Of(UIEasterMain, UIEasterStart),
            Of(UIDailyRV),
            Of(UIClimbTreeStart, UIClimbTreeMain),
            Of(UIPopupMermaidDouble),
            Of(UIPopupPayRebate),
            Of(UIPopupPayRebateLocal),
            Offer(UIMasterCardController.CheckRenewal, UIMasterCard),
            Offer(UIPopupIcebreakingPack, UIPopupReward),
            Offer(UIPopupIcebreakingPackLow, UIPopupReward),
            Offer(UIDailyPack),
            Offer(UIMasterCard, UIPopupReward),
            Offer(UIEasterPack),
            Offer(UISealPack, UIPopupReward),
            Offer(UIDolphinPack, UIPopupReward),
            Offer(UIEasterShop, UIPopupReward),
        ];

        /// <summary>Home for the first time in this run.</summary>
        public readonly AutoPopUI[] FirstHome =
        [
            Of(UIDailyBouns),
            new(MasterCardModel.Instance.GetDailyReward, UIPopupReward),
            Of(UIPopupBattlePassEnd, UIPopupBattlePassEndBuy, UIPopupReward, UIEasterStart, UIEasterMain),
            Of(UIPopupMermaidMain, UIPopupMermaidStartPreview, UIPopupMermaidAddDay, MermaidMapPreview, MermaidMapBuild, UIStory),
            Of(UIPopupBattlePassRefresh, UIBattlePassReward),
            Of(UIBattlePassMain, UIPopupBattlePassStart),
            Of(UIPopupMermaidDouble),
            Of(UIDogMain, UIDogStart),
            Of(UIEasterMain, UIEasterStart),
            Of(UIPopupLevelRankingShow, UIPopupLevelRankingStart, UIPopupLevelRankingMain, UIPopupReward),
            Of(UIPopupGarageCleanupStart, UIGarageCleanupMain),
            Of(UIClimbTreeStart, UIClimbTreeMain),
            Offer(UIPopupIcebreakingPack, UIPopupReward),
        ];

        public readonly AutoPopUI[] EnterGame =
        [
            Of(UIPopupMermaidMain, UIPopupMermaidStartPreview, UIPopupMermaidAddDay),
            new(EnergyTorrentModel.Instance.CanShowUI, UIPopupEnergyTorrentMain, UIPopupEnergyTorrentStart),
        ];

        /// <summary>What the player earned before the game could thank for it.</summary>
        public readonly AutoPopUI[] DayRetrieve =
        [
            new(DeepLinkModel.CanShowUI, UIPopupMail, UIPopupReward),
            new(DaysManager.Instance.CanShowRetrieveReward, UIPopupRewardItem),
            new(UpdateRewardManager.CanShow, UIPopupRewardItem),
            Of(UIPopupActivityUnCollectReward, UIPopupReward),
        ];

        public readonly AutoPopUI[] LevelUp =
        [
            AsOffer(AtNewLevel(UIPopupIcebreakingPack, UIPopupReward)),
            AsOffer(AtNewLevel(UIDailyPack, UIPopupReward)),
            AtNewLevel(UIBattlePassMain, UIPopupBattlePassStart),
            Of(UIClimbTreeStart, UIClimbTreeMain),
        ];

        static AutoPopUI Offer(Func<bool> show, params string[] windows) => AsOffer(new(show, windows));
        static AutoPopUI Offer(string window, params string[] others) => AsOffer(Of(window, others));

        /// <summary>It asks for money, and shares its pause with all others that do.</summary>
        static AutoPopUI AsOffer(AutoPopUI turn) => turn with { Show = () => OfferPause.Show(turn.Show) };
    }
}
