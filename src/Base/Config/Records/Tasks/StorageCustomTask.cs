namespace ZorvanSDK.Storage;

/// <summary>The task centre's two periods.</summary>
public partial class StorageCustomTask : StorageBase
{
    readonly StorageCustomTaskData dailyTaskData = new(); // The daily period.
    readonly StorageCustomTaskData weekTaskData = new(); // The weekly period.
}
