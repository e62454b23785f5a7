namespace ZorvanSDK.Storage;

/// <summary>The bank row ids of one piggy-bank instance.</summary>
public partial class StoragePigBankId : StorageBase
{
    readonly StorageList<int> ids = new(); // Bank row ids in order.
}
