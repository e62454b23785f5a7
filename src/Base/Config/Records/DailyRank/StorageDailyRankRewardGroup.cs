namespace ZorvanSDK.Storage;

/// <summary>The rewards of one place.</summary>
public partial class StorageDailyRankRewardGroup : StorageBase
{
    readonly StorageList<StorageDailyRankReward> rewards = new(); // The place's rewards, in configuration order.
}
