namespace ZorvanSDK.Storage;

/// <summary>The daily counter of the lucky balloon that floats over the merge board.</summary>
public partial class StorageLuckBallRecord : StorageBase
{
    int playCount; // Balloon rewards collected on the calendar day of LastPlayTime.
    long lastPlayTime; // Time of the last collected balloon.
}
