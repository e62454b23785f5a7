namespace ZorvanSDK.Storage;

/// <summary>Progress of one Easter instance, in which the player earns a score and passes stages.</summary>
public partial class StorageEaster : StorageBase, IStageProgress
{
    int curIndex; // Position of the current stage, from 0.
    int totalScore; // The score earned.
    bool isShowStartView; // The instance has been started for the player.
    bool isShowEndView; // The end window has been closed, or the attempt to open it failed.
    bool isManualActivity; // The player has completed the event.
    readonly StorageDictionary<int, bool> reward = new(); // Stage rewards claimed.
    long endTime; // End of the instance, copied at each initialisation.
    readonly StorageList<int> takenBack = new(); // Its things that left the player when it was over.
    int fullStages; // Stages that were filled, whatever newer tables ask for.
    int countedScore; // The total score with which they were counted.
}
