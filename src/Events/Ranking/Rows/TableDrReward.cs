/// <summary>One of the prizes for a place in the race.</summary>
public class TableDrReward : TableBase
{
    [Unique] public int id;
    [AtLeast(1)] public int rank;
    [Refers(typeof(TableItem), typeof(TableMergeItem))] public int rewardType;
    [AtLeast(1)] public int rewardNum;

    public override int GetID() => id;
}
