namespace ZorvanSDK.Storage;

/// <summary>The player's active days.</summary>
public partial class StorageActiveData : StorageBase
{
    ulong lastActiveTime; // Device time, in seconds since the epoch, at which the last new active day was counted.
    uint totalActiveDays; // Number of days on which the game ran.
    uint continuousActiveDays; // Number of consecutive days on which the game ran, up to the last counted day.
    ulong activeRevenueUSDCents;
}
