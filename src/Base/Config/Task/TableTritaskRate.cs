/// <summary>How an order for three things shares its price among them, in percent.</summary>
[Table("configs/task/tritaskrate")]
public class TableTritaskRate : TableBase
{
    [Unique] public int id;
    [Needed, AtLeast(1)] public int[] rate = [];
    [AtLeast(1)] public int weight;

    public override int GetID() => id;
}
