namespace ZorvanSDK.Storage;

/// <summary>The dialogue stories.</summary>
public partial class StorageDecoDialog : StorageBase
{
    readonly StorageList<int> finishedDialog = new(syncForce: true); // Ids of finished stories, each at most once.
    readonly StorageDictionary<int, int> skipInfoDic = new(); // Where the player skipped each story: the last digit of the step's id, by the id of the story's first step.
}
