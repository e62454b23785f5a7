namespace ZorvanSDK.Storage;

/// <summary>A daily merge task.</summary>
public partial class StorageMergeDailyTask : StorageBase
{
    int id; // Not used.
    int taskID; // Not used.
    int demonds; // Not used.
    int demondsCount; // Not used.
    ulong operateTime; // Not used.
    int progress; // Not used.
    int awards; // Not used.
    int awardsCount; // Not used.
    bool isComplete; // Not used.
}
