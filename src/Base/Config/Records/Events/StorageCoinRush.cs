namespace ZorvanSDK.Storage;

/// <summary>Progress of one coin rush instance, in which coins collected during the event complete a ladder of tasks.</summary>
public partial class StorageCoinRush : StorageBase
{
    bool isPreOpen; // Not used.
    long preOpenTime; // Not used.
    long startActivityTime; // Beginning of play, copied at each initialisation.
    long activityEndTime; // End of the instance, copied at each initialisation.
    int collectCoinCount; // Coins collected while the instance is open.
    bool isCollectFinalReward; // The instance is finished.
    readonly StorageList<int> alreadyCollectLevels = new(); // Task levels already completed, in completion order.
    readonly StorageDictionary<int, int> unCollectRewards = new(); // The final reward until it is paid out: count by resource or item id.
}
