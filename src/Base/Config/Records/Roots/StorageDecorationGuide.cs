namespace ZorvanSDK.Storage;

/// <summary>The tutorial state of the triple-match mode.</summary>
public partial class StorageDecorationGuide : StorageBase
{
    readonly StorageDictionary<int, StorageDecoGuide> guideData = new(); // One record per guide id, added the first time the guide is shown or saved.
    readonly StorageDictionary<string, int> taskGoal = new(); // Not used.
    bool isDataClearFixed; // Not used.
}
