using static GameBIManager;

/// <summary>Shows what the player has earned, one reward window after the other.</summary>
public class CommonRewardManager : Singleton<CommonRewardManager>
{
    /// <summary>What a reward window shows and does. It waits while another one is open.</summary>
    public sealed record CacheRewardData(List<ResData> reward, UICurrencyGroupController? resController, ShowRewardType type, Action? animEndCall, Action? clickGetCall);

    readonly Queue<CacheRewardData> cacheRewardDatas = new();

    /// <summary>Another reward waits for the end of the one that is shown.</summary>
    public bool HasMore => cacheRewardDatas.Count > 0;

    /// <summary>Opens the reward window, or keeps the reward for later while one is open; then the answer is null.</summary>
    /// <param name="resController">The currency bar that resources fly to.</param>
    /// <param name="autoAddRes">Gives the rewards to the player, at once also if they are shown later: nobody loses them by leaving.</param>
    /// <param name="animEndCall">Runs when the window has gone. The rewards are still flying.</param>
    /// <param name="clickGetCall">Runs when the player takes the rewards.</param>
    public UIPopupRewardController? PopReward(List<ResData> rewards, UICurrencyGroupController? resController, bool autoAddRes, ShowRewardType type,
        ItemChangeReasonArgs bi = default, Action? animEndCall = null, Action? clickGetCall = null)
    {
        if (autoAddRes)
            Give(rewards, type, bi);
        return Show(new(ResData.AddUp(rewards), resController, type, animEndCall, clickGetCall));
    }

    /// <summary>Gives rewards and lays them out.</summary>
    /// <param name="told">How things of the board are reported.</param>
    /// <param name="shown">Runs when the window has gone.</param>
    public void Give(List<ResData> rewards, ItemChangeReasonArgs reason, MergeEventType told, Action? shown = null)
    {
        UserData.Instance.Give(rewards, reason, told);
        if (rewards.Count > 0)
            PopCommonReward(rewards, CurrencyGroupManager.Instance.currencyController, autoAddRes: false, reason, shown);
    }

    public UIPopupRewardController? PopCommonReward(List<ResData> rewards, UICurrencyGroupController? resController, bool autoAddRes,
        ItemChangeReasonArgs bi = default, Action? animEndCall = null, Action? clickGetCall = null) =>
        PopReward(rewards, resController, autoAddRes, ShowRewardType.Common, bi, animEndCall, clickGetCall);

    /// <summary>Offers what is owed to the player. It is given when he takes it.</summary>
    /// <param name="taken">Runs in the same moment. What was owed must be settled by its end.</param>
    public void PopActivityUnCollectReward(List<ResData> rewards, ItemChangeReasonArgs bi, Action? closed, Action? taken, string window = UINameConst.UIPopupActivityUnCollectReward) =>
        UIManager.Instance.OpenHomeWindow(window, ResData.AddUp(rewards), bi, closed, taken);

    /// <summary>How much of a resource the player has still to take out of reward windows. He owns it already.</summary>
    public int Untaken(int id) =>
        cacheRewardDatas.SelectMany(static data => data.reward)
            .Concat(UIManager.Instance.GetOpenedWindowByPath<UIPopupRewardController>(UINameConst.UIPopupReward)?.Left ?? [])
            .Where(reward => reward.id == id).Sum(static reward => reward.count);

    /// <summary>Shows the reward that has waited longest.</summary>
    public UIPopupRewardController? PopupCacheReward() => cacheRewardDatas.TryDequeue(out var next) ? Show(next) : null;

    /// <summary>Forgets what waits. The player has it already.</summary>
    public void Forget() => cacheRewardDatas.Clear();

    UIPopupRewardController? Show(CacheRewardData reward)
    {
        if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupReward) == null)
            return UIManager.Instance.OpenHomeWindow<UIPopupRewardController>(UINameConst.UIPopupReward, reward);
        cacheRewardDatas.Enqueue(reward);
        return null;
    }

    /// <summary>Comforts of the player's card are shown here, but given elsewhere.</summary>
    static void Give(List<ResData> rewards, ShowRewardType type, ItemChangeReasonArgs reason)
    {
        foreach (var reward in rewards)
            if (reward.mcRes == null)
                UserData.Instance.AddRes(reward, reason, isEvent: false, type);
    }
}
