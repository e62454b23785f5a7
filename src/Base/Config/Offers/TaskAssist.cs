/// <summary>A pack that helps with an order.</summary>
[Table("configs/offers/taskassist", Document = "Configs/AdExtend/adextend")]
public class TaskAssist : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    public int RvGroup;
    [TextKey] public string Name = "";
    [TextKey] public string Description = "";

    /// <summary>The line of the order's dearest thing.</summary>
    [Refers(typeof(TableMergeLine))] public int MergeLine;
    [Refers(typeof(TableShop))] public int ShopItem;
    public int ShopIndex;

    /// <summary>Seconds on offer.</summary>
    [AtLeast(1)] public int Duration;
    [AtLeast(1)] public int Times;
    public int Discount;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] Content = [];
    [SameLengthAs(nameof(Content)), AtLeast(1)] public int[] Count = [];

    /// <summary>The level of that thing from which this pack is offered.</summary>
    [AtLeast(0)] public int TastItemLevel;

    public override int GetID() => Id;
}
