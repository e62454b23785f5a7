/// <summary>The levels of the tree, and how often a merge leaves a banana.</summary>
public sealed class ClimbTreeConfigManager() : EventConfigManager("OPS_EVENT_TYPE_CLIMB_TREE",
    new TableBook().Add<TableClimbTreeConfig>("climbtreeconfig").Add<TableBananaItemConfig>("bananaitemconfig"))
{
    /// <summary>The foot of the tree.</summary>
    public const int MinLevel = 0;

    /// <summary>As many as the window has.</summary>
    const int MostLevels = 8;

    public static ClimbTreeConfigManager Instance => Singleton<ClimbTreeConfigManager>.Instance;

    public IReadOnlyList<TableClimbTreeConfig> ClimbTreeList => GetConfig<TableClimbTreeConfig>();
    public int MaxLevel => ClimbTreeList.Count;

    /// <summary>The highest level that a score has reached.</summary>
    public int GetLevelByScore(int score) => ClimbTreeList.Count(row => row.score <= score);

    /// <summary>The score that leads to a level; out of reach above the top.</summary>
    public int GetLevelBaseScore(int level) => level <= MinLevel ? 0 : level > MaxLevel ? int.MaxValue : ClimbTreeList[level - 1].score;

    /// <summary>The points from a level to the next one.</summary>
    public int GetLevelStageScore(int level) => GetLevelBaseScore(level + 1) - GetLevelBaseScore(level);

    /// <summary>In how many of a hundred merges a banana is found.</summary>
    public int GetCreateBananaRate() => GetConfig<TableBananaItemConfig>().FirstOrDefault(static row => row.name == "appear_rate")?.value ?? 0;

    protected override IEnumerable<RowFault> Misfits(TableBook tables)
    {
        var levels = tables.Rows<TableClimbTreeConfig>()!;
        return Gaps(levels, static row => row.level, "level")
            .Concat(Falls(levels, static row => row.score, "score"))
            .Concat(levels.Skip(MostLevels).Select(static row => new RowFault(row, $"level: The tree has only {MostLevels}.")));
    }
}
