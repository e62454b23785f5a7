namespace ZorvanSDK.Storage;

public partial class StorageEaster : StorageBase
{
    int curIndex; // Index.
    int totalScore; // The score earned.
    bool isShowStartView; // The instance has been started for the player.
    bool isShowEndView; // The end window has been closed, or the attempt to open it failed.
    bool isManualActivity; // The player has completed the event.
    readonly StorageDictionary<int, bool> reward = new(); // Stage rewards claimed.
    long endTime; // End of the instance, copied at each initialisation.
}
