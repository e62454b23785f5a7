namespace ZorvanSDK.Storage;

/// <summary>One choosable item of a node.</summary>
public partial class StorageItem : StorageBase
{
    [Forced] int status; // Item state.
}
