namespace ZorvanSDK.Storage;

/// <summary>The progress of one battle pass task.</summary>
public partial class StorageBattlePassTaskInfo : StorageBase
{
    int id; // Id of the task table row.
    int totalNum; // Progress towards the row's target count.
    bool isComplete; // Progress has reached the target.
    int completeNum; // Times the task has been completed.
    bool isShow; // The task's completion has been paid and shown.
}
