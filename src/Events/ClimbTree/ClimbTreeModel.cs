/// <summary>
/// The monkey in the tree. Merges shake bananas loose, and bananas bring points. A level that the points reach waits, with its
/// rewards, until the player sees the monkey climb there.
/// </summary>
public partial class ClimbTreeModel : TimedEvent<ClimbTreeModel, StorageClimbTree>
{
    const int Banana = 30101, BananaLine = 30201;

    /// <summary>The player has seen the tree.</summary>
    public bool IsStart => IsOpened() && Record.IsShowStartView;

    /// <summary>The monkey is there, and the player knows nothing of him.</summary>
    public bool IsUntold => IsOpened() && !Record.IsShowStartView;

    public int MaxLevel => Levels.MaxLevel;

    /// <summary>The level on which the player has seen the monkey; 0 at the foot of the tree.</summary>
    public int CurLevel => Levels.GetLevelByScore(CurScore);

    /// <summary>The level that the points lead to.</summary>
    public int TotalLevel => Levels.GetLevelByScore(TotalScore);

    /// <summary>The points that the monkey has climbed.</summary>
    public int CurScore => Record.LastScore;
    public int TotalScore => Record.TotalScore;
    public bool IsMaxLevel => CurLevel >= MaxLevel;

    public override UnlockRule Unlock { get; } = new("climbTree_unlock", UnlockRule.Measure.Level);
    protected override EventConfigManager Config => Levels;
    protected override StorageDictionary<string, StorageClimbTree> Records => Saved.Home.ClimbTree;

    static ClimbTreeConfigManager Levels => ClimbTreeConfigManager.Instance;

    /// <summary>Runs until the monkey sits at the top.</summary>
    public override bool IsOpened(bool hasLog = false) => !Record.IsManualActivity && base.IsOpened(hasLog);

    public override void UpdateActivityState()
    {
        Record.ActivityEndTime = (long)EndTime;
        base.UpdateActivityState();
    }

    /// <summary>The points above those that led to a level.</summary>
    public int GetUpperScore(int score, int level) => score - Levels.GetLevelBaseScore(level);

    /// <summary>The points from a level to the next one; 0 at the top.</summary>
    public int GetLevelStageScore(int level) => level < MaxLevel ? Levels.GetLevelStageScore(level) : 0;

    /// <summary>The points that lead to a level.</summary>
    public int GetScoreOf(int level) => Levels.GetLevelBaseScore(level);

    public List<ResData> GetLevelRewards(int level) => ResData.ListOf(Levels.ClimbTreeList[level - 1].rewardId, Levels.ClimbTreeList[level - 1].rewardNum);

    /// <summary>Reports that bananas were merged.</summary>
    public static void Notice(ThingsMerged merged)
    {
        if (GameConfigManager.Instance.GetItemConfig(merged.Made) is { in_line: BananaLine } banana)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventMonkeyMergeBubble, $"{banana.level}");
    }

    /// <summary>A merge may leave a banana, but not one of bananas. Answers -1 for none.</summary>
    public int CreateBananaOnMerge(TableMergeItem made)
    {
        if (!IsStart || made.in_line == BananaLine || !CommonUtils.RateCheck(Levels.GetCreateBananaRate()))
            return -1;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventMonkeyBubble);
        GameBIManager.Instance.SendMergeEvent(new() { MergeEventType = MergeEventType.MergeChangeReasonMonkeyBubble, itemAId = Banana, isChange = true });
        return Banana;
    }

    /// <summary>Adds points, and lets the levels wait that they reach, each once.</summary>
    public void AddScore(int score)
    {
        var record = Record;
        // An older program has added points, maybe by other tables. What it counted waits, or the monkey has climbed there; from the top he leaves.
        if (record.CountedScore != record.TotalScore)
            record.CountedLevel = record.UnCollectLevels.Append(record.IsManualActivity ? MaxLevel : Math.Min(CurLevel, MaxLevel - 1)).Max();
        record.TotalScore += score;
        record.CountedScore = record.TotalScore;
        while (record.CountedLevel < TotalLevel)
        {
            record.UnCollectLevels.Add(++record.CountedLevel);
            foreach (var reward in GetLevelRewards(record.CountedLevel))
                record.UnCollectRewards[reward.id] = record.UnCollectRewards.GetValueOrDefault(reward.id) + reward.count;
        }
    }

    /// <summary>The monkey climbs by so many points. A level that it reaches is paid at once, and so is one that came down to it.</summary>
    public void Climb(int score)
    {
        var record = Record;
        record.LastScore += score;
        foreach (var level in record.UnCollectLevels.Where(level => level <= CurLevel).ToList())
        {
            record.UnCollectLevels.Remove(level);
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventMonkeyReward, $"{level}");
            foreach (var reward in GetLevelRewards(level))
                Pay(record, reward);
            // It flies to the monkey, and no further.
            EventDispatcher.Instance.DispatchEvent(new WalletChanged());
            EventDispatcher.Instance.DispatchEvent(MergeEvent.MERGE_REWARD_REFRESH);
        }
        if (IsMaxLevel)
            record.IsManualActivity = true;
    }

    public override StorageList<int>? TakenBack => PaidRun?.TakenBack;

    /// <summary>Whether bananas have to leave the board.</summary>
    public bool IsCanClearBananas() => ActivityId == "" ? Unlock.IsOpen && AllRecords.All(IsClimbTreeStorageEnd) : !IsOpened();

    /// <summary>What the player has earned in this run and not seen yet.</summary>
    public List<ResData> GetCurrentUnCollectRewards() => [.. Owed(Record)];

    /// <summary>Offers the levels that the monkey did not get to climb.</summary>
    public override bool OfferRest() => OfferRest(IsClimbTreeStorageEnd, Owed, ItemChangeReason.MonkeyReward, Settle);

    /// <summary>Newer tables may have lowered a level. A run that is over owes what it did, for an older program may have paid it.</summary>
    protected override void GoOn() => AddScore(0);

    protected override bool IsOwing(StorageClimbTree run) => Owed(run).Any();

    /// <summary>What is left when the time is over leaves as the board is next opened, for the clock may be wrong.</summary>
    protected override void EndActivity()
    {
        if (Record.IsManualActivity && SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game)
            MergeManager.Instance.TakeBackThings();
    }

    static bool IsClimbTreeStorageEnd(StorageClimbTree record) => record.IsManualActivity || (long)Now >= record.ActivityEndTime;

    static IEnumerable<ResData> Owed(StorageClimbTree record) =>
        record.UnCollectRewards.Where(static one => one.Value > 0).Select(static one => new ResData(one.Key, one.Value));

    static void Settle(StorageClimbTree record)
    {
        foreach (var level in record.UnCollectLevels)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventMonkeyReward, $"{level}");
        foreach (var reward in Owed(record).Where(static reward => !UserData.Instance.IsResource(reward.id)))
            GameBIManager.Instance.SendMergeEvent(new() { MergeEventType = MergeEventType.MergeChangeReasonMonkeyReward, itemAId = reward.id, isChange = true });
        record.LastScore = record.TotalScore;
        record.UnCollectRewards.Clear();
        record.UnCollectLevels.Clear();
    }

    /// <summary>Only what waits can be paid: the tables may have changed since the points came.</summary>
    static void Pay(StorageClimbTree record, ResData reward)
    {
        if (record.UnCollectRewards.GetValueOrDefault(reward.id) is var left && left < reward.count)
        {
            Log.Error($"领取奖励时未找到保存到待领取列表中的奖励 {reward.id} (nothing of it is owed)");
            return;
        }
        if (left == reward.count)
            record.UnCollectRewards.Remove(reward.id);
        else
            record.UnCollectRewards[reward.id] = left - reward.count;
        UserData.Instance.Give([reward], new(ItemChangeReason.MonkeyReward), MergeEventType.MergeChangeReasonMonkeyReward);
    }
}
