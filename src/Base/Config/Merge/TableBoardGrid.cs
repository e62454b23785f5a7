/// <summary>What lies in one cell of a new board. Row i fills cell i, from the bottom left.</summary>
[Table("configs/merge/boardgrid")]
public class TableBoardGrid : TableBase
{
    [Unique] public int id;
    [Refers(typeof(TableMergeItem), None = -1)] public int itemId = -1;

    /// <summary>-1 in a box, 0 under a web, 1 open.</summary>
    [AtLeast(-1)] public int state;

    public override int GetID() => id;
}
