using Quelmar;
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
        Register<MergeMainController>();
        Register<MergeResourceController>();
        Register<PrivacyPolicyController>();
        Register<RewardedVideoController>();
        Register<UICommonTpsController>();
        Register<UICurrencyGroupController>();
        Register<UIHomeMainController>();
        Register<UILoadingTransitionController>();
        Register<UILoginController>();
        Register<UIPopupBoxController>();
        Register<UIPopupBuyEnergyController>();
        Register<UIPopupCompensateController>();
        Register<UIPopupDiamondLnsufficientController>();
        Register<UIPopupMergeIncreaseLevelController>();
        Register<UIPopupMergeInSplitLevelController>();
        Register<UIPopupMsgBoxController>();
        Register<UIPopupNoMoneyController>();
        Register<UIPopupNoticeController>();
        Register<UIPopupRewardController>();
        Register<UIPopupRewardItemController>();
        Register<WaitingController>();
    }
}
