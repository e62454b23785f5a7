/// <summary>A place in the piggy's shop.</summary>
[Table("configs/offers/pigsale", Document = "Configs/AdExtend/adextend")]
public class PigSale : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    public int GroupId;

    /// <summary>Offered while the player has earned fewer coins than this; rows with the same number belong together.</summary>
    [AtLeast(0)] public int StarNum;
    [Refers(typeof(TableMergeItem))] public int Item;

    /// <summary>2 coins, 3 videos, else gems.</summary>
    public int CostType;
    [AtLeast(1)] public int Price;

    /// <summary>Percent of the price for each purchase.</summary>
    [AtLeast(0)] public int[] Increase = [];
    [AtLeast(1)] public int Times;

    public override int GetID() => Id;
}
