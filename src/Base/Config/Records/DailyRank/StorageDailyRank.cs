namespace ZorvanSDK.Storage;

/// <summary>One ranking instance.</summary>
public partial class StorageDailyRank : StorageBase
{
    bool isInit; // Not used.
    bool isShowStartView; // The start window has been shown.
    bool isShowEndView; // The end window has been opened for this instance.
    ulong activeEndTime; // End of the instance, copied from the activity record at each initialisation.
    ulong updateTime; // Server time up to which the rivals' scores have been advanced.
    readonly StorageList<StorageDailyRankRobot> robots = new(); // The four rivals, created together with score 0 and random names when the list is empty.
    int curScore; // The player's score.
    readonly StorageList<StorageDailyRankRewardGroup> rewards = new(); // Rewards by place.
    int paidPlace; // The place whose prize the player has; 0 for none.
}
