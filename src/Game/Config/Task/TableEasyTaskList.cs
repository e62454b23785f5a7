/*
 * Holds one order as two pairs of parallel arrays, things asked for and rewards paid, each matched
 * by index.
 */
using Willowmend.Tables;

/// <summary>An easy order for players of some level.</summary>
[Table("configs/task/easytasklist")]
public class TableEasyTaskList : TableBase
{
    [Unique, AtLeast(1)] public int id;
    [AtLeast(1)] public int level;
    [Needed, Refers(typeof(TableMergeItem))] public int[] itemId = [];
    /// <summary>
    /// Entry i is the amount of itemId[i], so both arrays must grow or shrink together.
    /// </summary>
    [SameLengthAs(nameof(itemId)), AtLeast(1)] public int[] itemNum = [];
    [Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] rewardType = [];
    [SameLengthAs(nameof(rewardType)), AtLeast(1)] public int[] rewardNum = [];
    public int dogCookiesNum;
    public bool assist;
    [Refers(typeof(TableTaskHeadSpine))] public int headId;

    public override int GetID() => id;
}
