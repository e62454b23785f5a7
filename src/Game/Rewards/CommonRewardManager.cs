using static GameBIManager;

/// <summary>Shows what the player has earned, one reward window after the other.</summary>
public class CommonRewardManager : Singleton<CommonRewardManager>
{
    /// <summary>A reward that waits until the open window has gone.</summary>
    public sealed record CacheRewardData(
        List<ResData> reward, UICurrencyGroupController? resController, bool autoAddRes, ShowRewardType type, ItemChangeReasonArgs bi, Action? animEndCall, Action? clickGetCall);

    readonly Queue<CacheRewardData> cacheRewardDatas = new();

    /// <summary>Opens the reward window, or keeps the reward for later while one is open; then the answer is null.</summary>
    /// <param name="resController">The currency bar that resources fly to.</param>
    /// <param name="autoAddRes">Gives the rewards to the player when the window opens.</param>
    /// <param name="animEndCall">Runs when the rewards have flown and the window has gone.</param>
    /// <param name="clickGetCall">Runs when the player takes the rewards.</param>
    public UIPopupRewardController? PopReward(List<ResData> rewards, UICurrencyGroupController? resController, bool autoAddRes, ShowRewardType type, ItemChangeReasonArgs bi = default, Action? animEndCall = null, Action? clickGetCall = null)
    {
        if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupReward) == null)
            return UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupReward, rewards, resController, autoAddRes, type, bi, animEndCall, clickGetCall) as UIPopupRewardController;
        cacheRewardDatas.Enqueue(new(rewards, resController, autoAddRes, type, bi, animEndCall, clickGetCall));
        return null;
    }

    public UIPopupRewardController? PopCommonReward(List<ResData> rewards, UICurrencyGroupController? resController, bool autoAddRes, ItemChangeReasonArgs bi = default, Action? animEndCall = null, Action? clickGetCall = null) =>
        PopReward(rewards, resController, autoAddRes, ShowRewardType.Common, bi, animEndCall, clickGetCall);

    /// <summary>Shows the reward that has waited longest.</summary>
    public UIPopupRewardController? PopupCacheReward() => cacheRewardDatas.TryDequeue(out var next)
        ? PopReward(next.reward, next.resController, next.autoAddRes, next.type, next.bi, next.animEndCall, next.clickGetCall)
        : null;
}
