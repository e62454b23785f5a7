namespace ZorvanSDK.Storage;

/// <summary>The finished tutorial guides.</summary>
public partial class StorageGuide : StorageBase
{
    readonly StorageDictionary<int, int> guideFinished = new(syncForce: true); // Finished guide row ids, each stored as key and value alike.
}
