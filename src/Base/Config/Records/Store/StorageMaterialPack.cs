namespace ZorvanSDK.Storage;

/// <summary>A material pack offer record.</summary>
public partial class StorageMaterialPack : StorageBase
{
    int popTimes; // Not used.
    long lastPopUpTime; // Not used.
    bool isFinish; // Not used.
    long startTime; // Not used.
    readonly StorageList<int> gotShopItem = new(); // Not used.
    int currentTaskRecouseID; // Not used.
    int curConfigGroup; // Not used.
}
