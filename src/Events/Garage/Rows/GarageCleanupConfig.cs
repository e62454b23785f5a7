/// <summary>A shelf of the garage, and what its lines pay.</summary>
public class GarageCleanupConfig : TableBase
{
    [Unique] public int Id;

    /// <summary>The place of the shelf, from 0.</summary>
    public int Level;

    /// <summary>For a whole row or column.</summary>
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] RowReward = [];
    [SameLengthAs(nameof(RowReward)), AtLeast(1)] public int[] RowRewardCount = [];
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] DiagonalsReward = [];
    [SameLengthAs(nameof(DiagonalsReward)), AtLeast(1)] public int[] DiagonalsRewardCount = [];

    /// <summary>For the whole shelf. The first is a thing of the board, which the window shows.</summary>
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] FullReward = [];
    [SameLengthAs(nameof(FullReward)), AtLeast(1)] public int[] FullRewardCount = [];

    /// <summary>If there are two numbers, the second is what the shelf costs in gems.</summary>
    public int[] UnlockConsume = [];

    public override int GetID() => Id;
}
