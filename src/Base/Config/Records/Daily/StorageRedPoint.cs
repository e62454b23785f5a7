namespace ZorvanSDK.Storage;

/// <summary>The red points.</summary>
public partial class StorageRedPoint : StorageBase
{
    readonly StorageDictionary<int, bool> redPointData = new(); // Flag per sub type.
    readonly StorageDictionary<string, bool> redPointChildData = new(); // Flag per child.
}
