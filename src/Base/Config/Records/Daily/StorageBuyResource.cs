namespace ZorvanSDK.Storage;

/// <summary>The resource top-up offers shown when a resource runs short.</summary>
public partial class StorageBuyResource : StorageBase
{
    int buyResourcesId; // Id of the top-up row of the ad configuration whose offers are used.
    readonly StorageDictionary<int, long> popupResTime = new(); // Unix seconds of the midnight after the offer began.
    readonly StorageDictionary<int, bool> isCloseResView = new();
    readonly StorageDictionary<int, int> buyResIndex = new(); // Top-up purchases of the resource.
}
