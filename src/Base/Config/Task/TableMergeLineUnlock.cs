/// <summary>When orders may start to ask for a line.</summary>
[Table("configs/task/mergelineunlock")]
public class TableMergeLineUnlock : TableBase
{
    [Unique] public int id;
    [Refers(typeof(TableMergeLine)), AtLeast(1)] public int mergeline_id;

    /// <summary>The player must have had something of this item's line.</summary>
    [Refers(typeof(TableMergeItem))] public int unlock_mergeid;

    /// <summary>The player must have restored this place.</summary>
    public int unlock_decoid;

    /// <summary>1 for ordinary orders, 2 for special ones.</summary>
    [AtLeast(1)] public int task_type;

    /// <summary>The player must have filled these orders.</summary>
    public int[] unlock_task = [];

    public override int GetID() => id;
}
