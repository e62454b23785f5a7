/// <summary>A level of the tree that the monkey climbs.</summary>
public class TableClimbTreeConfig : TableBase
{
    [Unique] public int id;
    public int level;

    /// <summary>The points of the whole event that lead here.</summary>
    [AtLeast(1)] public int score;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] rewardId = [];
    [SameLengthAs(nameof(rewardId)), AtLeast(1)] public int[] rewardNum = [];

    /// <summary>The place of the reward that stands for the others.</summary>
    public int rewardShowIndex;

    public override int GetID() => id;
}
