namespace ZorvanSDK.Storage;

public partial class StorageDogHope : StorageBase
{
    bool isPreOpen; // Not used.
    long preOpenTime; // Not used.
    long startActivityTime; // Not used.
    long activityEndTime; // End of the instance, copied at each initialisation.
    int curIndex; // Index.
    int totalScore; // The score earned.
    bool isShowStartView; // The start view has been shown.
    bool isShowEndView; // Set when the score first reaches the last stage's score and the completion window opens.
    bool isManualActivity; // The instance was ended by completing it.
}
