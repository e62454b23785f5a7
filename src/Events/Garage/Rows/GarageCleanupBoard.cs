/// <summary>A place on a shelf of the garage, and the thing that belongs there.</summary>
public class GarageCleanupBoard : TableBase
{
    [Unique] public int Id;

    /// <summary>Five times the row, and the column, each from 0.</summary>
    public int Index;
    [Refers(typeof(TableMergeItem))] public int ItemId;
    public int Level;
    [Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] UnlockReward = [];
    [SameLengthAs(nameof(UnlockReward)), AtLeast(1)] public int[] UnlockRewardCount = [];

    public override int GetID() => Id;
}
