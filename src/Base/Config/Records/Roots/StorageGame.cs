namespace ZorvanSDK.Storage;

/// <summary>The merge game's root record.</summary>
public partial class StorageGame : StorageBase
{
    readonly StorageDictionary<int, StorageMergeBoard> mergeBoards = new(); // The saved merge boards by board id.
    readonly StorageDictionary<int, StorageMergeDailyTask> mergeDailyTask = new(); // Not used.
    readonly StorageMergeUnlockItem mergeUnlockItem = new(); // Merge items the player has seen and obtained, shared by all boards.
    readonly StorageTaskGroup taskGroups = new(); // The orders.
    long dailyTaskRefreshTime; // Not used.
    bool dailyTaskIsAllFinish; // Not used.
    int mysteryGiftShowLimitCount; // Number of completed orders after which the mystery gift may show.
    int mysteryGiftCompTaskCount; // Orders completed since the mystery gift last showed.
    int buildUseCount; // Not used.
    readonly StorageZirerAr zirerAr = new(); // Not used by any feature.
}
