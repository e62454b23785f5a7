namespace ZorvanSDK.Storage;

/// <summary>The chest earned by collecting stars.</summary>
public partial class StorageStarChest : StorageBase
{
    int totalStars; // Stars counted toward the current chest.
    int curIndex; // Number of star chests claimed.
    int lastShowedStars; // Not used.
}
