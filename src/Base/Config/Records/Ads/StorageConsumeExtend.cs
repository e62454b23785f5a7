namespace ZorvanSDK.Storage;

/// <summary>The counters of the offers that let the player pay currency instead of watching a rewarded video.</summary>
public partial class StorageConsumeExtend : StorageBase
{
    readonly StorageDictionary<string, StorageConsumeExtendRecord> consumeRecords = new(); // Use records by the place id of the offer's consume-extend configuration row.
}
