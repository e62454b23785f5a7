/// <summary>Which levels of the tidying game are open, how far the player came in them, and which are finished.</summary>
public class MakeoverModel : Singleton<MakeoverModel>
{
    const int FirstLevel = 1;

    /// <summary>The server has opened the game.</summary>
    public bool IsOpen { get; internal set; }

    static StorageMakeOver MakeOver => Saved.Home.MakeOver;
    static IReadOnlyList<TableMoLevel> Levels => MakeoverConfigManager.Instance.levelList;

    /// <summary>Open for good once it was played, else while the player has restored enough places.</summary>
    public bool IsUnLock(TableMoLevel level) =>
        level.unlockNodeNum < 1 || IsPlayLevel(level) || DecoManager.Instance.GetOwnedNodeNum() >= level.unlockNodeNum;

    public bool IsPlayLevel(TableMoLevel level) => IsFinish(level) || GetBodyStep(level) > 0;

    /// <summary>The steps or groups of steps that were done when the level was last played.</summary>
    public int GetBodyStep(TableMoLevel level) => MakeOver.BodyPartStep.GetValueOrDefault(level.stepLevelId);

    /// <summary>Notes how many are done now. Who begins anew counts from the start.</summary>
    public void AddBodyStep(TableMoLevel level, int count) => MakeOver.BodyPartStep[level.stepLevelId] = count;

    public bool IsFinish(TableMoLevel level) => MakeOver.FinishInfo.ContainsKey(level.id);

    /// <summary>Notes that a level is finished, and pays for it the first time.</summary>
    public void FinishLevel(TableMoLevel level)
    {
        if (!MakeOver.FinishInfo.TryAdd(level.id, true))
            return;
        foreach (var (id, count) in level.rewardID.Zip(level.rewardCnt))
            Pay(id, count);
        if (level.id == FirstLevel)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtueNew7);
    }

    /// <summary>Takes the player to a level.</summary>
    public static void Play(TableMoLevel level) => UILoadingTransitionController.Show(() => SceneFsm.mInstance.ChangeState(StatusType.Makeover, level));

    /// <summary>Whether a level waits to be finished.</summary>
    public bool HaveNoFinishLevel() => Levels.Any(level => IsUnLock(level) && !IsFinish(level));

    static void Pay(int id, int count)
    {
        if (GameConfigManager.Instance.GetItemConfig(id) is { } thing)
            GameBIManager.Instance.SendMergeEvent(new(MergeEventType.MergeChangeReasonEasterReward, thing) { isChange = true });
        // What the player owns is shown anew when it flies in.
        UserData.Instance.AddRes(id, count, new(ItemChangeReason.AsmrGet), isEvent: false);
    }
}
