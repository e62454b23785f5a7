namespace ZorvanSDK.Storage;

/// <summary>The store's record of owned products.</summary>
public partial class StorageShop : StorageBase
{
    double lastPurchase; // Not used.
    readonly StorageList<int> purchasedSpecialList = new(); // Not used.
    bool gotNoAds; // The player owns the no-ads product.
    readonly StorageList<int> purchasedShopItemList = new(); // Not used.
    readonly StorageDictionary<string, bool> paidPurchases = new(syncForce: true); // By their transactions, until the server has closed the order: whether the goods were given.
    readonly StorageDictionary<string, int> bought = new(syncForce: true); // The store rows that were paid and given, by their transactions.
    readonly StorageDictionary<string, int> owed = new(syncForce: true); // Those that were given in a save that gave way to this one, and have to be given again.
}
