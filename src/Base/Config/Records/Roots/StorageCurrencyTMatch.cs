namespace ZorvanSDK.Storage;

/// <summary>The triple-match mode's economy.</summary>
public partial class StorageCurrencyTMatch : StorageBase
{
    bool removeAd; // Not used.
    readonly StorageDictionary<int, StorageSafeCount> userResourceDic = new(); // The mode's resources by resource id, each a split-value counter.
    readonly StorageDictionary<int, long> unlimitBuffEndUTCTimeInSecondsDict = new(); // Not used.
    int energy; // Not used.
    long lastAddEnergyTime; // Not used.
    long unlimitEnergyEndUTCTimeInSeconds; // End of the mode's unlimited-lives period in seconds since the epoch.
    bool isInit; // Set after the automatic-claim model has granted every item's configured initial amount once.
    readonly StorageDictionary<int, StorageItemData> items = new();
    readonly StorageDictionary<int, StorageAutoClaimItem> autoClaimItems = new(); // Timed automatic refills by item id.
    int sid; // The last serial id handed out for a unique item.
    long unlimitEnergySeconds; // 0, which keeps older programs from cutting the time short.
}
