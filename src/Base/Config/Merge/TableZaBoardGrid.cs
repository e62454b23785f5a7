/// <summary>What lies in one cell of the second board when it is new.</summary>
[Table("configs/merge/zaboardgrid")]
public class TableZaBoardGrid : TableBase
{
    [Unique] public int id;
    [Refers(typeof(TableMergeItem), None = -1)] public int itemId = -1;

    /// <summary>-1 in a box, 0 under a web, 1 open.</summary>
    [AtLeast(-1)] public int state;
    public int unlockstate;
    public int randomGroup;

    public override int GetID() => id;
}
