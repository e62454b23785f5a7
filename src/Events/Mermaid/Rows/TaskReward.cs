/// <summary>How many pearls an order brings.</summary>
public class TaskReward : TableBase
{
    [Unique] public int Id;

    /// <summary>Orders whose things are worth no more than this.</summary>
    public int Max_value;
    [AtLeast(0)] public int Output;

    public override int GetID() => Id;
}
