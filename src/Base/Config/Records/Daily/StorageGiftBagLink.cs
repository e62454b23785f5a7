namespace ZorvanSDK.Storage;

/// <summary>The gift chain, a server activity offering a chain of steps, free or paid, taken in order.</summary>
public partial class StorageGiftBagLink : StorageBase
{
    readonly StorageDictionary<string, int> giftBagLinkIds = new(); // Gift chain configuration id of the instance.
    readonly StorageDictionary<string, int> giftBagLinkiIndexs = new(); // Position of the current step in the chain.
}
