namespace ZorvanSDK.Storage;

/// <summary>One reward of a place.</summary>
public partial class StorageDailyRankReward : StorageBase
{
    int type; // Resource or item id of the reward.
    int num; // Count of the reward.
}
