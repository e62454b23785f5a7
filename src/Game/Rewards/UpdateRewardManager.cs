namespace Gameplay.UI.UpdateRewardManager;

/// <summary>Thanks players of an earlier version with one thing, once.</summary>
public class UpdateRewardManager : Singleton<UpdateRewardManager>
{
    const string RewardKey = "1_0_10_reward";
    const string Mark = "UpdateRd_1.0.10";

    static StorageDictionary<string, string> Marks => Saved.Home.AbTestConfig;

    public bool IsGetUpdateReward() => Marks.ContainsKey(Mark);

    /// <summary>Counts the reward as given.</summary>
    public void GetUpdateReward()
    {
        if (!IsGetUpdateReward())
            Marks.Add(Mark, Mark);
    }

    /// <summary>Leaves new players without it: they start with this version.</summary>
    public void Init()
    {
        if (!Saved.Home.HasBeenHome)
            GetUpdateReward();
    }

    /// <summary>Gives and shows the reward if it is still due.</summary>
    public static bool CanShow()
    {
        var manager = Instance;
        var id = GlobalConfigManager.Instance.GetNumValue(RewardKey);
        if (manager.IsGetUpdateReward())
            return false;
        if (!UserData.Instance.IsResource(id) && GameConfigManager.Instance.GetItemConfig(id) == null)
            return false;
        manager.GetUpdateReward();

        var reward = new ResData(id, 1);
        UserData.Instance.Give([reward], new(BiEventTamberlin.Types.ItemChangeReason.DecoDay), BiEventTamberlin.Types.MergeEventType.MergeChangeReasonUpgrade);
        UIPopupRewardItemController.Show([reward]);
        return true;
    }
}
