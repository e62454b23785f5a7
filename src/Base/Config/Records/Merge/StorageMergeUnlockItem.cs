namespace ZorvanSDK.Storage;

/// <summary>The player's record of merge items seen and obtained, shared by all boards.</summary>
public partial class StorageMergeUnlockItem : StorageBase
{
    readonly StorageList<int> unlockIds = new(); // Item ids the player has seen, in the order first seen, each once.
    readonly StorageList<int> unlockLines = new(); // Merge lines of which the player has seen an item, each once.
    readonly StorageList<int> galleryAwarded = new(); // Item ids whose gallery reward has been collected.
    readonly StorageDictionary<int, int> getIds = new(); // Item ids obtained, each stored as key and value alike.
}
