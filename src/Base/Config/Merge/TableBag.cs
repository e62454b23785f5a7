/// <summary>A place in the bag.</summary>
[Table("configs/merge/bag")]
public class TableBag : TableBase
{
    [Unique] public int id;

    /// <summary>Gems for the place; 0: the player starts with it.</summary>
    [AtLeast(0)] public int CointCost;

    public override int GetID() => id;
}
