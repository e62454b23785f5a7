namespace ZorvanSDK.Storage;

/// <summary>The use record of one consume-extend offer.</summary>
public partial class StorageConsumeExtendRecord : StorageBase
{
    int playCount; // Purchases of the offer.
    long lastPlayTime; // Time of the last purchase.
}
