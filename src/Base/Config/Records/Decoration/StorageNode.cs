namespace ZorvanSDK.Storage;

/// <summary>One decoration node.</summary>
public partial class StorageNode : StorageBase
{
    [Forced] int id; // The node id, the same as the map key.
    [Forced] int status; // Node state.
    [Forced] int currentItemId; // The item shown on the node.
    readonly StorageDictionary<int, StorageItem> itemsData = new(syncForce: true); // The node's items by item id.
    [Forced] bool isPaid; // What its first look earns was paid.
}
