/// <summary>Where a player of some level enters the generated orders.</summary>
[Table("configs/task/adaptrules")]
public class TableAdaptRules : TableBase
{
    [Unique] public int id;
    [AtLeast(1)] public int level;
    [Refers(typeof(TableFreeNormalTask))] public int normalTaskId;
    [Refers(typeof(TableFreeSpecialTask))] public int specialTaskId;

    public override int GetID() => id;
}
