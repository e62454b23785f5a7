namespace ZorvanSDK.Storage;

/// <summary>The home decoration root record.</summary>
public partial class StorageDecoration : StorageBase
{
    readonly StorageDictionary<int, StorageWorld> worldMap = new(); // The decoration worlds by world id.
    readonly StorageDays days = new(); // The decoration day counter.
    readonly StorageDictionary<int, string> interactElements = new(); // State of each interactive world element by element id.
}
