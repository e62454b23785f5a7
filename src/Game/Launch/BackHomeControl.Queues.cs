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
        /// <summary>Back from the board or another game.</summary>
        public readonly AutoPopUI[] BackHome =
        [
            new(DeepLinkModel.CanShowUI, UIPopupMail, UIPopupReward),
            Of(UIPopupRateUs),
            Of(UIPopupBattlePassEnd, UIPopupBattlePassEndBuy, UIPopupReward),
            Of(UIPopupMermaidMain, UIPopupMermaidStartPreview, MermaidMapPreview, MermaidMapBuild, UIPopupMermaidAddDay) with { IsSingle = true },
            Of(UIPopupBattlePassRefresh, UIBattlePassReward),
            Of(UIPopupLikeUs, UIPopupReward),
            Of(UIBattlePassMain, UIPopupBattlePassStart),
            Of(UIDogMain, UIDogStart),
            Of(UIDailyBouns),
            new(MasterCardModel.Instance.GetDailyReward, UIPopupReward),
            new(UIMasterCardController.CheckRenewal, UIMasterCard),
            Of(UIPopupIcebreakingPack, UIPopupReward),
            Of(UIPopupIcebreakingPackLow, UIPopupReward),
            Of(UIDailyPack),
            Of(UIMasterCard, UIPopupReward),
            Of(UIEasterPack),
            Of(UIPopupPayRebate),
            Of(UIPopupPayRebateLocal),
            Of(UIPopupGarageCleanupStart, UIGarageCleanupMain),
            Of(UIPopupLevelRankingShow, UIPopupLevelRankingStart, UIPopupLevelRankingMain, UIPopupReward),
            Of(UIEasterMain, UIEasterStart),
            Of(UISealPack, UIPopupReward),
            Of(UIDolphinPack, UIPopupReward),
            Of(UIEasterShop, UIPopupReward),
            Of(UIDailyRV),
            Of(UIClimbTreeStart, UIClimbTreeMain),
            Of(UIPopupMermaidDouble),
        ];

        /// <summary>Home for the first time in this run.</summary>
        public readonly AutoPopUI[] FirstHome =
        [
            Of(UIPopupBattlePassEnd, UIPopupBattlePassEndBuy, UIPopupReward, UIEasterStart, UIEasterMain),
            Of(UIPopupMermaidMain, UIPopupMermaidStartPreview, UIPopupMermaidAddDay, MermaidMapPreview, MermaidMapBuild, UIStory),
            Of(UIPopupBattlePassRefresh, UIBattlePassReward),
            Of(UIBattlePassMain, UIPopupBattlePassStart),
            Of(UIPopupIcebreakingPack, UIPopupReward),
            Of(UIDailyBouns),
            new(MasterCardModel.Instance.GetDailyReward, UIPopupReward),
            Of(UIPopupMermaidDouble),
            Of(UIDogMain, UIDogStart),
            Of(UIEasterMain, UIEasterStart),
            Of(UIPopupLevelRankingShow, UIPopupLevelRankingStart, UIPopupLevelRankingMain, UIPopupReward),
            Of(UIPopupGarageCleanupStart, UIGarageCleanupMain),
            Of(UIClimbTreeStart, UIClimbTreeMain),
            Of(UIPopupActivityUnCollectReward),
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
        ];

        public readonly AutoPopUI[] LevelUp =
        [
            AtNewLevel(UIPopupIcebreakingPack, UIPopupReward),
            AtNewLevel(UIDailyPack, UIPopupReward),
            AtNewLevel(UIBattlePassMain, UIPopupBattlePassStart),
            Of(UIClimbTreeStart, UIClimbTreeMain),
        ];
    }
}
