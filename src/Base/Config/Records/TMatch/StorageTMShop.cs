namespace ZorvanSDK.Storage;

/// <summary>Purchases in the triple-match shop.</summary>
public partial class StorageTMShop : StorageBase
{
    readonly StorageDictionary<int, int> purchasedTimes = new(); // Times bought per shop row id.
}
