namespace ZorvanSDK.Storage;

/// <summary>The purchase state of one store row or one sale slot.</summary>
public partial class StorageStoreItem : StorageBase
{
    long buyTime; // Time of the last purchase.
    int buyCount; // Purchases.
    int itemId; // In sale lists: the item that the slot sells.
    int price; // In sale lists: the price before percentages, in diamonds or rewarded videos.
    int priceAdd; // In the store: what today's purchases have added to the row's price.
    int rvWatched; // Rewarded videos watched towards the slot.
    int site; // In sale lists: the slot's position.
    int canBuyCount; // In sale lists: how often the slot can be bought.
    int priceType; // In sale lists: the kind of price; 3 is paid with rewarded videos.
    readonly StorageList<int> priceIdex = new(); // In sale lists: the percentage of the price for the first purchase, the second and so on.
}
