namespace ZorvanSDK.Storage;

/// <summary>One pack of the daily offer.</summary>
public partial class StorageDailyPackItem : StorageBase
{
    readonly StorageList<int> id = new(); // Resource or item ids in the pack.
    readonly StorageList<int> count = new(); // Amounts, parallel to Id.
    int shopid; // Store row id that sells the pack.
    int discount;
    int packId; // Id of the daily pack row.
    int packInfoId; // Id of the pack info row.
}
