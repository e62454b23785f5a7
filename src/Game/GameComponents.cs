using static Willowmend.Engine.ComponentKind;

/// <summary>The game's components that templates and windows name. Each has a line of its own here, in alphabetical order.</summary>
public static class GameComponents
{
    public static void Register()
    {
        Register<CloseRoomViewController>();
        Register<ExperienceProgress>();
        Register<LocalizeText>();
        Register<MergeBoard>();
        Register<MergeBoardFullController>();
        Register<MergeMainBalloon>();
        Register<MergeMainController>();
        Register<MergeResourceController>();
        Register<PrivacyPolicyController>();
        Register<RewardedVideoController>();
        Register<UICommonTpsController>();
        Register<UICurrencyGroupController>();
        Register<UIEnergyTorrentTipsController>();
        Register<UIHomeMainController>();
        Register<UILoadingTransitionController>();
        Register<UILoginController>();
        Register<UIPopupBoxController>();
        Register<UIPopupBuyEnergyController>();
        Register<UIPopupCompensateController>();
        Register<UIPopupDiamondLnsufficientController>();
        Register<UIPopupEnergyTorrentMainController>();
        Register<UIPopupEnergyTorrentStartController>();
        Register<UIPopupLuckyBalloonController>();
        Register<UIPopupMergeInSplitLevelController>();
        Register<UIPopupMergeIncreaseLevelController>();
        Register<UIPopupMergeInformationController>();
        Register<UIPopupMergeInformationExplainController>();
        Register<UIPopupMergeLevelTipsController>();
        Register<UIPopupMergeLevelTipsShowController>();
        Register<UIPopupMergePackageController>();
        Register<UIPopupMergeWarningController>();
        Register<UIPopupMsgBoxController>();
        Register<UIPopupNoMoneyController>();
        Register<UIPopupNoticeController>();
        Register<UIPopupOneOutOfThreeController>();
        Register<UIPopupOrderRewardController>();
        Register<UIPopupRewardController>();
        Register<UIPopupRewardItemController>();
        Register<UIPopupTaskCenterController>();
        Register<UIPopupThumbtackController>();
        Register<WaitingController>();
    }
}
