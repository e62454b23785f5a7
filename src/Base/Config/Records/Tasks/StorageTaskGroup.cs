namespace ZorvanSDK.Storage;

/// <summary>The order state of the merge game.</summary>
public partial class StorageTaskGroup : StorageBase
{
    int onlyId; // Next unique order id.
    int dailyCompleteNum; // Orders of types Normal, Easy and Dynamic completed today.
    int completeNormalNum; // Orders of type Normal completed, ever.
    readonly StorageList<int> hardTaskCacheQueue = new(); // Ids of generated normal-order rows marked hard.
    bool isInitTask; // The first orders of the fixed chain have been added.
    bool isAlignTask; // Set when the generated orders have been aligned for the first time.
    readonly StorageDictionary<int, int> completedTaskIds = new(); // Completed orders by order id; of those that made themselves only some.
    readonly StorageList<StorageTaskItem> curTasks = new(); // The current orders, in the order they were added.
    long currentDayTime; // Server seconds that mark the day of CompleteTaskNum and DailyCompleteNum.
    int completeTaskNum; // Orders of any type completed on the current day.
    long refreshEasyTime; // Server seconds of the last easy-order round.
    bool isCompleteAllTask; // Not used.
    [Quiet] long playGameTime; // Seconds of play counted towards the slow-down.
    int dynamicNormalIndex; // Position of the next row in the generated normal-order table.
    int dynamicNormalId; // Highest generated normal-order row id issued.
    int dynamicSpecialIndex; // Position of the next row in the generated special-order table.
    int dynamicSpecialId; // Highest generated special-order row id issued.
    long attenuationTime; // Not used.
    int attenuationNum; // Depth of the slow-down.
    bool isAttenuation; // The slow-down is on.
    [Quiet] long replenishTime; // Seconds spent slowing down.
    [Quiet] long alignTime; // Server seconds of the last slow-down tick.
    readonly StorageDictionary<int, int> mergeLineUnlockIndex = new(); // How many introduction orders of each merge line have come.
    readonly StorageDictionary<int, int> mergeLineUnlockId = new(); // Merge lines whose introduction orders are in progress, each id stored as key and value alike.
    [Quiet] long readilyRecordsTime; // Seconds of play counted towards the next readily round.
    long readilyTime; // Server seconds that mark the readily day.
    int readilyCompleteNum; // Orders of types Normal and Dynamic completed on the readily day.
    int readilyStorageNum; // Readily orders owed but not yet shown.
    int readilyRefreshNum; // Readily orders made on the readily day.
    readonly StorageList<StorageTaskItem> asleep = new(); // Orders for things that no table knows, as they were.
    int forgottenNum; // Completed orders that have left CompletedTaskIds.

    /// <summary>How many different orders were ever filled.</summary>
    public int GetFilledNum() => completedTaskIds.Count + forgottenNum;
}
