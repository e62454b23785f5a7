namespace ZorvanSDK.Storage;

/// <summary>The makeover mini game.</summary>
public partial class StorageMakeOver : StorageBase
{
    bool isFinish; // The player has been in the makeover scene.
    bool isShowStart; // Not used.
    int levelIndex; // Not used.
    readonly StorageDictionary<int, bool> finishInfo = new(syncForce: true); // Finished makeover levels.
    readonly StorageDictionary<int, int> bodyPartStep = new(); // Progress of step levels, keyed by the level row's step-level id.
}
