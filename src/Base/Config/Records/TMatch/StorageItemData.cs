namespace ZorvanSDK.Storage;

/// <summary>The count and time limit of one of the mode's items.</summary>
public partial class StorageItemData : StorageBase
{
    int id; // The item id.
    int count; // Number of the item held.
    ulong timestamp; // Server milliseconds at which a timed item runs out; 0 for others.
}
