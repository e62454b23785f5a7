/// <summary>The player's orders.</summary>
public class TaskModuleManager : Manager<TaskModuleManager>
{
    public StorageTaskGroup StorageTaskGroup => StorageManager.Instance.GetStorage<StorageGame>().TaskGroups;

    /// <summary>How many different orders were ever filled.</summary>
    public int CompleteTaskNum => StorageTaskGroup.CompletedTaskIds.Count;

    public bool IsCompleteTask(int id) => StorageTaskGroup.CompletedTaskIds.ContainsKey(id);

    /// <summary>Whether an order asks for a thing.</summary>
    public bool IsTaskNeedItem(int id) => StorageTaskGroup.CurTasks.Exists(order => order.ItemIds.Contains(id));

    /// <summary>Whether an order that asks for a thing has all that it needs.</summary>
    public bool IsCompleteTaskByItem(int id)
    {
        var counts = MergeManager.Instance.GetMergeItemCounts();
        return StorageTaskGroup.CurTasks.Exists(order => order.ItemIds.Contains(id)
            && order.ItemIds.Zip(order.ItemNums).All(need => counts.GetValueOrDefault(need.First) >= need.Second));
    }
}
