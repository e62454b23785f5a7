/// <summary>A parcel that is sold during the Easter event.</summary>
public class EasterBundle : TableBase
{
    [Unique] public int Id;
    [Refers(typeof(TableShop))] public int ShopItemId;
    [TextKey] public string Name = "";
    [TextKey] public string Description = "";
    public string Icon = "";
    public string Image = "";
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] BundleItemList = [];
    [SameLengthAs(nameof(BundleItemList)), AtLeast(1)] public int[] BundleItemCountList = [];

    /// <summary>1 for a resource, 2 for a thing of the board.</summary>
    [SameLengthAs(nameof(BundleItemList), OrEmpty = true)] public int[] BundleItemType = [];

    public override int GetID() => Id;
}
