namespace ZorvanSDK.Storage;

/// <summary>The decoration day counter.</summary>
public partial class StorageDays : StorageBase
{
    bool initDays; // Set at the first check for retrieved day rewards.
    int dayNum; // Index of the current day in the days table, from 0.
    int dayStep; // Step within the current day.
    int totalNodeNum; // Owned nodes bought with coins.
    readonly StorageDictionary<string, bool> getRewardState = new(); // Step rewards already granted, under the key "{0}_{1}" filled with the day number and the step.
}
