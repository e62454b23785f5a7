namespace ZorvanSDK.Storage;

/// <summary>A record kept only for the save format.</summary>
public partial class StorageCoinCompetition : StorageBase
{
    bool isPreOpen; // Not used.
    long preOpenTime; // Not used.
    long startActivityTime; // Not used.
    long activityEndTime; // Not used.
    int curIndex; // Not used.
    int totalScore; // Not used.
    bool isShowStartView; // Not used.
    bool isShowEndView; // Not used.
    bool isManualActivity; // Not used.
}
