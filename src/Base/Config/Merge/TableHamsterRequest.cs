/// <summary>A wish that the second board's guest can have.</summary>
[Table("configs/merge/hamsterrequest")]
public class TableHamsterRequest : TableBase
{
    [Unique] public int id;
    [Needed] public int[] request = [];
    [AtLeast(0)] public int weight;

    /// <summary>Asked for before all others.</summary>
    public bool first_group;

    public override int GetID() => id;
}
