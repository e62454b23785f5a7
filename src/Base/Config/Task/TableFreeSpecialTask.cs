/// <summary>A generated order for special things. The orders come in the order of the table.</summary>
[Table("configs/task/freespecialtask")]
[Table("configs/task/payspecialtask")]
public class TableFreeSpecialTask : TableBase
{
    [Unique, AtLeast(1)] public int id;
    public int ishardTask;

    /// <summary>Worth of the things it asks for.</summary>
    [AtLeast(1)] public int price;
    [AtLeast(0)] public int dogCookies;

    public override int GetID() => id;
}
