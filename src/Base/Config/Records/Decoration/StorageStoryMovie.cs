namespace ZorvanSDK.Storage;

/// <summary>The scripted story movies.</summary>
public partial class StorageStoryMovie : StorageBase
{
    readonly StorageList<int> finishedId = new(syncForce: true); // Ids of finished movies, each at most once, added when a movie finishes.
    readonly StorageDictionary<int, int> skipInfoDic = new(); // Not used.
    readonly StorageList<int> givenPresents = new(syncForce: true); // Ids of the movies' rows whose present was given.
}
