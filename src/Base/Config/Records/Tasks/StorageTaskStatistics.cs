namespace ZorvanSDK.Storage;

/// <summary>Counted player actions for the task centre.</summary>
public partial class StorageTaskStatistics : StorageBase
{
    readonly StorageDictionary<string, StorageTaskStatisticsDetailed> statistics = new(); // Counters per statistics key.
}
