namespace ZorvanSDK.Storage;

/// <summary>The task-assist packs on offer, packs that help with a current order's items and are sold in the store.</summary>
public partial class StorageTaskAssistPack : StorageBase
{
    readonly StorageList<StorageTaskAssistPackItem> taskAssistPacks = new(); // Packs on offer, at most 3.
    readonly StorageList<int> finishTaskList = new(); // Orders that have already called up a pack.
}
