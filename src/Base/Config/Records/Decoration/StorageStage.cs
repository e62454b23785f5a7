namespace ZorvanSDK.Storage;

/// <summary>One stage of an area.</summary>
public partial class StorageStage : StorageBase
{
    readonly StorageDictionary<int, StorageNode> nodesData = new(); // The stage's nodes by node id.
    [Forced] int state; // Stage state.
}
