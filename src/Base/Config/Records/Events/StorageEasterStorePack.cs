namespace ZorvanSDK.Storage;

/// <summary>The Easter gift packs bought in one Easter gift instance.</summary>
public partial class StorageEasterStorePack : StorageBase
{
    int popTimes; // Not used.
    long lastPopUpTime; // Not used.
    bool isFinish; // Every pack of the gift configuration has been bought.
    readonly StorageList<int> gotShopItem = new(); // Shop product ids of the packs bought, each once, in purchase order.
}
