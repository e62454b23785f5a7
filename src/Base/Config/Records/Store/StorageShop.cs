namespace ZorvanSDK.Storage;

/// <summary>The store's record of owned products.</summary>
public partial class StorageShop : StorageBase
{
    double lastPurchase; // Not used.
    readonly StorageList<int> purchasedSpecialList = new(); // Not used.
    bool gotNoAds; // The player owns the no-ads product.
    readonly StorageList<int> purchasedShopItemList = new(); // Not used.
    readonly StorageDictionary<string, bool> paidPurchases = new(syncForce: true); // By their transactions, until the server has closed the order: whether the goods were given.
}
