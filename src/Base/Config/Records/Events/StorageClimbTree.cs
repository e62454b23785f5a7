namespace ZorvanSDK.Storage;

/// <summary>Progress of one climb tree instance, in which the player earns a score and climbs from level to level.</summary>
public partial class StorageClimbTree : StorageBase
{
    bool isPreOpen; // The announcement view has been shown.
    long preOpenTime; // Not used.
    long startActivityTime; // Not used.
    long activityEndTime; // End of the instance, copied from the activity record at each initialisation.
    int lastScore; // The score whose levels have been handed out.
    int totalScore; // The score earned.
    bool isShowEndView; // Not used.
    bool isShowStartView; // The start view has been shown.
    bool isManualActivity; // The player has finished the climb at the top level.
    readonly StorageDictionary<int, int> unCollectRewards = new(); // Rewards of reached levels not yet handed out.
    readonly StorageList<int> unCollectLevels = new(); // Reached levels whose rewards have not been handed out, in the order reached.
    int countedLevel; // The highest level that was reached, whatever newer tables ask for.
    int countedScore; // The total score with which it was counted. Another total is from an older program.
    readonly StorageList<int> takenBack = new(); // Its things that left the player when it was over.
}
