namespace ZorvanSDK.Storage;

/// <summary>The refill clock of one of the mode's items that refill by themselves over time.</summary>
public partial class StorageAutoClaimItem : StorageBase
{
    int id; // The item id.
    ulong timestamp; // Server time in milliseconds from which the running refill interval counts.
    bool isCD; // Not used; true from the start.
}
