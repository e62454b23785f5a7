namespace ZorvanSDK.Storage;

/// <summary>The counters of one statistics key.</summary>
public partial class StorageTaskStatisticsDetailed : StorageBase
{
    readonly StorageDictionary<int, int> detailed = new(); // Count per action type.
    long loginTime; // Server seconds of the last counted daily login.
}
