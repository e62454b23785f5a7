/// <summary>A pack for players who have bought nothing yet, or nothing for a while.</summary>
[Table("configs/offers/icebreakpack", Document = "Configs/AdExtend/adextend")]
public class IceBreakPack : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    public int RvGroup;
    public string Name = "";
    [TextKey] public string Description = "";
    public int OpenLevel;

    /// <summary>1 for the first offer, 3 for the one that follows.</summary>
    public int Type;
    [Refers(typeof(TableShop))] public int ShopItem;
    public int ShopIndex;

    /// <summary>Seconds on offer.</summary>
    [AtLeast(1)] public int Duration;

    /// <summary>Percent.</summary>
    [AtLeast(0)] public int Discount;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] Content = [];
    [SameLengthAs(nameof(Content)), AtLeast(1)] public int[] Count = [];
    public int[] Consume = [];
    public string Day1 = "";
    public string Day2 = "";
    public string Day3 = "";
    public string Day4 = "";
    public string Day5 = "";
    public string Day6 = "";
    public string Day7 = "";

    public override int GetID() => Id;
}
