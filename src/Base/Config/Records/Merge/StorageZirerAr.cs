namespace ZorvanSDK.Storage;

/// <summary>The progress record of the ZirerAr mode.</summary>
public partial class StorageZirerAr : StorageBase
{
    int exp; // Not used.
    long startTime; // Not used.
    bool isGetReward; // Not used.
    bool isPlayGame; // Not used.
    int requestId; // Not used.
    int requestIndex; // Not used.
    readonly StorageList<int> completeRequestIds = new(); // Not used.
    int requestCount; // Not used.
}
