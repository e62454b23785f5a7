namespace ZorvanSDK.Storage;

/// <summary>One ice-breaker pack offer, a one-time pack shown to new players for a limited time.</summary>
public partial class StorageIceBreakPack : StorageBase
{
    int popTimes; // Times the pack's pop-up was shown.
    long lastPopUpTime; // Device milliseconds of the last showing.
    bool isFinish; // The offer is over.
    long startTime; // Device seconds of the first showing.
    long finishTime; // Device seconds at which the offer finished.
    readonly StorageList<int> gotShopItem = new(); // Store row ids bought from the pack, each once.
    int curConfigGroup; // The pack configuration group in use.
    long lastGotRewardTime; // Not used.
}
