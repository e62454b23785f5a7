namespace ZorvanSDK.Storage;

/// <summary>A login gift record.</summary>
public partial class StorageSuperLoginGift : StorageBase
{
    ulong lastGetRewardTime; // Not used.
    readonly StorageList<string> getRewardHistory = new(); // Not used.
    readonly StorageList<int> currentSeletBundleIds = new(); // Not used.
    int currentSpinTimes; // Not used.
    int selectGroup; // Not used.
    bool isFinished; // Not used.
}
