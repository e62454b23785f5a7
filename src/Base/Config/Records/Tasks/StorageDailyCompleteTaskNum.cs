namespace ZorvanSDK.Storage;

/// <summary>Orders completed on one day.</summary>
public partial class StorageDailyCompleteTaskNum : StorageBase
{
    int dayNum; // Day number since installation.
    int completeTaskNum; // Orders completed on that day.
}
