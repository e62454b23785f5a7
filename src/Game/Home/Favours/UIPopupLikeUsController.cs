using static GameBIManager;
using static UnlockManager;

/// <summary>Invites the player to the page where the village meets its friends, and thanks for the visit.</summary>
public class UIPopupLikeUsController : FavourController, IPopsUp
{
    const string coolTimeKey = "LikeUsTime";

    protected override string CoolTimeKey => coolTimeKey;

    static List<ResData> Reward => RewardModal.Instance.ParseReward(GlobalConfigManager.Instance.GetGlobal_Config_Number_Value("LikeUs_reward")) ?? [];

    /// <summary>The page of the village's friends; empty until there is one.</summary>
    static string Friends => GlobalConfigManager.Instance.GetGlobal_Config_Number_Value(GlobalStringConfigKey.like_us_facebook_url);

    /// <summary>Opens the window if it is time to ask, and says whether it did.</summary>
    public static bool CanShowUI()
    {
        if (!IsOpen(MergeUnlockType.LikeUs) || Saved.Home.LikeUsFinish || IsCooling(coolTimeKey) || Friends == "")
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLikeUs);
        return true;
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        base.OnOpenWindow(objs);
        if (Reward is [var first, ..])
            GetItem<LocalizeText>("Root/MiddleGroup/BubbleGroup/RewardText").SetText(Utils.FormatCount(first.count));
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventLikeUsPop);
    }

    protected override void Finish() => Saved.Home.LikeUsFinish = true;

    protected override void Agree()
    {
        Runtime.Current.Shell.OpenAddress(Friends);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventLikeUsLike, "likeusnow");
        if (Reward is { Count: > 0 } reward)
            CommonRewardManager.Instance.PopCommonReward(reward, CurrencyGroupManager.Instance.currencyController, autoAddRes: true, new ItemChangeReasonArgs(ItemChangeReason.LikeUs));
    }

    protected override void Decline() => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventLikeUsLater, "later");
    protected override void Dismiss() => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventLikeUsLater, "quit");
}
