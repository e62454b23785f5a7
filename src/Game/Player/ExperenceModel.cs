/// <summary>The player's level and the experience towards the next one.</summary>
public class ExperenceModel : Manager<ExperenceModel>
{
    /// <summary>The level, from 1. A new save has none yet and gets the first.</summary>
    public int GetLevel() => Saved.Home.Level < 1 ? Saved.Home.Level = 1 : Saved.Home.Level;
    public int GetExp() => Saved.Home.Exp;
    public bool IsMaxLevel() => GetLevel() >= GameConfigManager.Instance.LevelList.Count;

    /// <summary>The experience that leads to the next level; -1 at the last one.</summary>
    public int GetCurrentLevelTotalExp() => IsMaxLevel() ? -1 : GetCurrentLevelConfig()?.xp ?? -1;

    /// <summary>Which part of it the player has.</summary>
    public float GetPercentExp() => GetCurrentLevelTotalExp() is > 0 and var total ? Math.Min(1, (float)Saved.Home.Exp / total) : 1;
    public bool IsCanLevelUp() => GetCurrentLevelTotalExp() is > 0 and var total && Saved.Home.Exp >= total;
    public TableLevel? GetCurrentLevelConfig() => GetCurrentLevelConfigByLevel(GetLevel());

    public TableLevel? GetCurrentLevelConfigByLevel(int level)
    {
        foreach (var row in GameConfigManager.Instance.LevelList)
            if (row.lv == level)
                return row;
        return null;
    }

    /// <summary>Raises the level by one, if the experience is enough, and puts its gifts into the reward box.</summary>
    public void LevelUp()
    {
        if (!IsCanLevelUp())
            return;
        var level = GetLevel();
        var row = GetCurrentLevelConfig()!;
        UserData.Instance.CosumeRes((int)UserData.ResourceId.Exp, row.xp, new(ItemChangeReason.LevelUp));
        for (var i = 0; i < row.reward.Length; i++)
        {
            MergeManager.Instance.AddRewardItem(row.reward[i], row.amount[i]);
            Report(row.reward[i], row.amount[i], level);
        }
        Saved.Home.Level = level + 1;
        GameBIManager.Instance.SendReachLevelThirdBI(Saved.Home.Level);
        TaskModuleManager.Instance.RefreshLevelUpUnLockTask();
        TaskModuleManager.Instance.DynamicAlign();
        EventDispatcher.Instance.DispatchEvent(new ExperienceChanged(IsNewLevel: true));
    }

    static void Report(int id, int count, int level)
    {
        if (GameConfigManager.Instance.GetItemConfig(id) is not { } config)
            return;
        for (var i = 0; i < count; i++)
            GameBIManager.Instance.SendMergeEvent(new(MergeEventType.MergeItemChangeLevelUp, config) { isChange = true, extras = new() { ["level"] = $"{level}" } });
    }
}
