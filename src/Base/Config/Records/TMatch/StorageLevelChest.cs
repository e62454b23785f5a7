namespace ZorvanSDK.Storage;

/// <summary>The chest earned by winning levels.</summary>
public partial class StorageLevelChest : StorageBase
{
    int totalLevel; // Won levels counted toward the current chest.
    int curIndex; // Number of level chests claimed.
    int lastShowedLevel; // Not used; 0 after each claimed chest.
}
