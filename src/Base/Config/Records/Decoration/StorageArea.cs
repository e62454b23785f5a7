namespace ZorvanSDK.Storage;

/// <summary>One area of a world.</summary>
public partial class StorageArea : StorageBase
{
    readonly StorageDictionary<int, StorageStage> stagesData = new(); // The area's stages by stage id.
    [Forced] int state; // Area state.
    int themeId; // Not used.
    [Forced] bool isGetReward; // Not used.
}
