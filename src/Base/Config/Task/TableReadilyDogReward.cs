/// <summary>The dog biscuits that come with quick orders up to some price.</summary>
[Table("configs/task/readilydogreward")]
public class TableReadilyDogReward : TableBase
{
    [Unique] public int id;
    [AtLeast(1)] public int price;
    [AtLeast(0)] public int reward;

    public override int GetID() => id;
}
