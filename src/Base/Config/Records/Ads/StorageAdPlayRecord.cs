namespace ZorvanSDK.Storage;

/// <summary>The play record of one ad placement.</summary>
public partial class StorageAdPlayRecord : StorageBase
{
    int playCount; // Completed plays at this placement on the calendar day of LastPlayTime.
    long lastPlayTime; // Time of the last completed play.
    int currentPlayCount; // Rewarded videos watched towards the placement's next reward.
    int successGetRewardCount; // Rewards granted at this placement since the daily reset.
}
