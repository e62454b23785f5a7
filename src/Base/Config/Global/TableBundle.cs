/// <summary>What a bundle of the store holds.</summary>
[Table("configs/global/bundle")]
public class TableBundle : TableBase
{
    [Unique] public int id;
    /// <summary>
    /// GetTableBundleByShopID searches by this column and returns the first match.
    /// </summary>
    [Refers(typeof(TableShop))] public int shopItemId;
    [TextKey] public string name = "";
    public string description = "";
    public string icon = "";
    public string image = "";
    /// <summary>
    /// This and the next two arrays are read together by index: items [101, 205], counts [3, 1] and
    /// types [1, 2] mean three of resource 101 and one merge item 205.
    /// </summary>
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] bundleItemList = [];
    [SameLengthAs(nameof(bundleItemList)), AtLeast(1)] public int[] bundleItemCountList = [];

    /// <summary>For each entry: 1 a resource, 2 a merge item.</summary>
    [SameLengthAs(nameof(bundleItemList)), AtLeast(1)] public int[] bundleItemType = [];
    public int LifeNum;
    public int ValidTime;
    public int nextID;
    public int cdTime;
    public int UnlockLevel;

    public override int GetID() => id;
}
