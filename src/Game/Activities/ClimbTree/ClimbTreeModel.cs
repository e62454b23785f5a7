/// <summary>The monkey in the tree. Bananas bring points, and points lead it up. It is not held yet.</summary>
public class ClimbTreeModel : ActivityEntityBase<ClimbTreeModel>, IActivity
{
    const int BananaLine = 30201;

    List<TableClimbTreeConfig> levels = [];

    public ClimbTreeModel() => EventDispatcher.Instance.AddEventListener<ThingsMerged>(static merged =>
    {
        if (GameConfigManager.Instance.GetItemConfig(merged.Made) is { in_line: BananaLine } banana)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventMonkeyMergeBubble, $"{banana.level}");
    });

    public string Guid => "OPS_EVENT_TYPE_CLIMB_TREE";
    public StorageClimbTree StorageClimbTree => StorageManager.Instance.GetStorage<StorageHome>().ClimbTree.GetOrAdd(StorageKey);

    /// <summary>The player has seen the tree.</summary>
    public bool IsStart => IsOpened() && StorageClimbTree.IsShowStartView;

    public int MaxLevel => levels.Count;

    /// <summary>The level on which the player has seen the monkey; 0 at the foot of the tree.</summary>
    public int CurLevel => levels.Count(level => level.score <= StorageClimbTree.LastScore);

    public int TotalScore => StorageClimbTree.TotalScore;

    public override void InitFromServerData(ResActivity activity)
    {
        levels = new TableDocument(activity.Config).Rows<TableClimbTreeConfig>("climbtreeconfig") ?? [];
        base.InitFromServerData(activity);
    }

    /// <summary>The points above those that led to a level.</summary>
    public int GetUpperScore(int score, int level) => score - BaseOf(level);

    /// <summary>The points from a level to the next one; 0 at the top.</summary>
    public int GetLevelStageScore(int level) => level < MaxLevel ? BaseOf(level + 1) - BaseOf(level) : 0;

    public IReadOnlyList<int> GetLevelRewards(int level) => levels[level - 1].rewardId;

    /// <summary>Notices when the event begins and ends.</summary>
    public void UpdateTime() { }

    /// <summary>What the player has earned and not taken.</summary>
    public List<ResData> GetCurrentUnCollectRewards() => [];

    int BaseOf(int level) => level > 0 ? levels[level - 1].score : 0;
}
