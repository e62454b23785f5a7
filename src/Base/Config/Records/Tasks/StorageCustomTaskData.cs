namespace ZorvanSDK.Storage;

/// <summary>One task centre period.</summary>
public partial class StorageCustomTaskData : StorageBase
{
    long startActivityTime; // Server milliseconds at which the period started.
    long activityEndTime; // Server milliseconds at which the period ends.
    int score; // Points of the period.
    readonly StorageDictionary<int, bool> reward = new(); // Claimed tasks of the period by task row id.
    readonly StorageDictionary<int, bool> boxReward = new(); // Claimed score boxes of the period by box row id.
}
