/// <summary>The monkey in the tree. Bananas bring points, and points lead it up. It is not held yet.</summary>
public class ClimbTreeModel : TimedEvent<ClimbTreeModel, StorageClimbTree>
{
    const int BananaLine = 30201;

    public ClimbTreeModel() => EventDispatcher.Instance.AddEventListener<ThingsMerged>(static merged =>
    {
        if (GameConfigManager.Instance.GetItemConfig(merged.Made) is { in_line: BananaLine } banana)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventMonkeyMergeBubble, $"{banana.level}");
    });

    protected override EventConfigManager Config => Levels;
    protected override UnlockManager.MergeUnlockType Unlock => UnlockManager.MergeUnlockType.ClimbTree;
    protected override StorageDictionary<string, StorageClimbTree> Records => Home.ClimbTree;

    static ClimbTreeConfigManager Levels => ClimbTreeConfigManager.Instance;

    /// <summary>The player has seen the tree.</summary>
    public bool IsStart => IsOpened() && Record.IsShowStartView;

    public int MaxLevel => Levels.MaxLevel;

    /// <summary>The level on which the player has seen the monkey; 0 at the foot of the tree.</summary>
    public int CurLevel => Levels.GetLevelByScore(Record.LastScore);

    public int TotalScore => Record.TotalScore;

    /// <summary>The points above those that led to a level.</summary>
    public int GetUpperScore(int score, int level) => score - Levels.GetLevelBaseScore(level);

    /// <summary>The points from a level to the next one; 0 at the top.</summary>
    public int GetLevelStageScore(int level) => level < MaxLevel ? Levels.GetLevelStageScore(level) : 0;

    public IReadOnlyList<int> GetLevelRewards(int level) => Levels.ClimbTreeList[level - 1].rewardId;

    /// <summary>What the player has earned and not taken.</summary>
    public List<ResData> GetCurrentUnCollectRewards() => [];
}
