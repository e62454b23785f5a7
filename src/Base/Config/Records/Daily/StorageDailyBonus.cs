namespace ZorvanSDK.Storage;

/// <summary>The seven-day login bonus.</summary>
public partial class StorageDailyBonus : StorageBase
{
    int lastLoginDay; // Day number of the last login check.
    int consecutiveLoginDays; // Consecutive login days.
    int lastClaimDailyBonusDay; // Day number of the last claimed bonus.
    int totalClaimDay; // Bonuses claimed in total.
    int lasCliamChestDay; // Not used.
    int missedDays; // Days of this week whose bonus nobody claimed, a bit each.
    bool hasOwnDays; // The day numbers are of the player's own days; in older saves of those in UTC.
    [Quiet] long lastLoginTime; // Seconds since the epoch of the last login check.
}
