using ZorvanSDK.Storage;

/// <summary>The player's orders.</summary>
public class TaskModuleManager : Manager<TaskModuleManager>
{
    public StorageTaskGroup StorageTaskGroup => StorageManager.Instance.GetStorage<StorageGame>().TaskGroups;

    /// <summary>How many different orders were ever filled.</summary>
    public int CompleteTaskNum => StorageTaskGroup.CompletedTaskIds.Count;
}
