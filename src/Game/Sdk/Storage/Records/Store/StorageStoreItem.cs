namespace ZorvanSDK.Storage;

/// <summary>The purchase state of one store row or one sale slot.</summary>
public partial class StorageStoreItem : StorageBase
{
    long buyTime; // Time of the last purchase.
    int buyCount; // Purchases.
    int itemId; // Sale lists.
    int price; // Sale lists.
    int priceAdd; // StoreItems.
    int rvWatched; // Rewarded videos watched towards the slot.
    int site; // Sale lists.
    int canBuyCount; // Sale lists.
    int priceType; // Sale lists.
    readonly StorageList<int> priceIdex = new(); // Sale lists.
}
