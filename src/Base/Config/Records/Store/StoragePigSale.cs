namespace ZorvanSDK.Storage;

/// <summary>The piggy-sale shop, a list of merge items for diamonds or rewarded videos, drawn anew every day.</summary>
public partial class StoragePigSale : StorageBase
{
    ulong refreshTime; // Server seconds of the last draw.
    readonly StorageList<StorageStoreItem> items = new(); // The current list.
    int forceRefresh; // 0 until the first list has been drawn, then 1.
    int totalRefreshCount; // Lists drawn.
    int curConfigGroup; // Not used.
}
