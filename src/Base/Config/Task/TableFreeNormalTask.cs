/// <summary>A generated order for ordinary things. The orders come in the order of the table.</summary>
[Table("configs/task/freenormaltask")]
[Table("configs/task/paynormaltask")]
public class TableFreeNormalTask : TableBase
{
    [Unique, AtLeast(1)] public int id;
    public int ishardTask;

    /// <summary>Worth of the things it asks for.</summary>
    [AtLeast(1)] public int price;
    [AtLeast(0)] public int dogCookies;
    public bool assist;

    /// <summary>The line a hard order asks for.</summary>
    [Refers(typeof(TableMergeLine))] public int hard_line;

    public override int GetID() => id;
}
