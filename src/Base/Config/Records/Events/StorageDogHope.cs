namespace ZorvanSDK.Storage;

/// <summary>Progress of one dog hope instance, in which the player earns a score and passes stages.</summary>
public partial class StorageDogHope : StorageBase, IStageProgress
{
    bool isPreOpen; // Not used.
    long preOpenTime; // Not used.
    long startActivityTime; // Not used.
    long activityEndTime; // End of the instance, copied at each initialisation.
    int curIndex; // Position of the current stage in the reward table, from 0.
    int totalScore; // The score earned.
    bool isShowStartView; // The start view has been shown.
    bool isShowEndView; // Set when the score first reaches the last stage's score and the completion window opens.
    bool isManualActivity; // The instance was ended by completing it.
    int fullStages; // Stages that were filled, whatever newer tables ask for.
    int countedScore; // The total score with which they were counted.
    readonly StorageList<int> takenBack = new(); // Its things that left the player when it was over.
}
