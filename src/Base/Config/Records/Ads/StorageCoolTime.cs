namespace ZorvanSDK.Storage;

/// <summary>The named cool-downs of the cool-down manager.</summary>
public partial class StorageCoolTime : StorageBase
{
    readonly StorageDictionary<string, long> otherDay = new(); // Calendar-day cool-downs.
    readonly StorageDictionary<string, long> lossTime = new(); // Interval cool-downs.
    readonly StorageDictionary<string, long> intervalTime = new(); // Length in milliseconds of each interval cool-down, stored together with its start.
}
