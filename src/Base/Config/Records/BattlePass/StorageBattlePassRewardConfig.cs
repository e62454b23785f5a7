namespace ZorvanSDK.Storage;

/// <summary>One level of a season's reward ladder, copied from one row of the season's reward table.</summary>
public partial class StorageBattlePassRewardConfig : StorageBase
{
    int id; // Id of the reward table row.
    bool isNormalGet; // The free reward of this level has been collected.
    bool isPurchaseGet; // The paid reward of this level has been collected.
    readonly StorageList<int> getRewardIndex = new(); // Not used.
    readonly StorageList<int> purchaseRewardIds = new(); // Resource or item ids of the paid reward.
    readonly StorageList<int> purchaseRewardCounts = new(); // Counts of the paid reward, element by element with PurchaseRewardIds.
    readonly StorageList<int> normalRewardIds = new(); // Resource or item ids of the free reward.
    readonly StorageList<int> normalRewardCounts = new(); // Counts of the free reward, element by element with NormalRewardIds.
    int unlockScore; // Season score at which this level is earned.
}
