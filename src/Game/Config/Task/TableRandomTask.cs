/*
 * Holds one order of a group, with wanted things and rewards as parallel arrays matched by index.
 */
using Willowmend.Tables;

/// <summary>An order drawn from a group.</summary>
[Table("configs/task/randomtask")]
public class TableRandomTask : TableBase
{
    [Unique, AtLeast(1)] public int id;
    /// <summary>
    /// Not marked Unique, so rows can share a value; GetID returns id instead.
    /// </summary>
    public int group;
    [Needed, Refers(typeof(TableMergeItem))] public int[] itemId = [];
    [SameLengthAs(nameof(itemId)), AtLeast(1)] public int[] itemNum = [];
    [Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] rewardType = [];
    [SameLengthAs(nameof(rewardType)), AtLeast(1)] public int[] rewardNum = [];
    public int dogCookiesNum;
    public bool assist;
    [Refers(typeof(TableTaskHeadSpine))] public int headId;

    public override int GetID() => id;
}
