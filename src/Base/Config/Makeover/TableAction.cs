/// <summary>Something that happens in a timeline level. What the parameters mean depends on the type.</summary>
[Table("configs/makeover/action")]
public class TableAction : TableBase
{
    [Unique] public int id;
    public int type;
    public int[] parameters = [];
    public string[] parameters1 = [];
    public string[] parameters2 = [];

    /// <summary>1: it tells its timeline when it has ended.</summary>
    public int finishedTrigger;

    public override int GetID() => id;
}
