namespace ZorvanSDK.Storage;

/// <summary>One decoration world.</summary>
public partial class StorageWorld : StorageBase
{
    [Forced] int state; // World state.
    readonly StorageDictionary<int, StorageArea> areasData = new(); // The world's areas by area id.
    readonly StorageDictionary<string, string> worldNpcStoryDict = new(); // Not used.
    readonly StorageList<string> worldNpcStoryList = new(); // Not used.
}
