/// <summary>
/// Lines may be introduced by written orders, one after the other. While that goes on, no order that makes itself asks for
/// the line.
/// </summary>
public partial class TaskModuleManager
{
    /// <summary>The next order that introduces a line; none if there is none left.</summary>
    public StorageTaskItem? PreProduct(int mergeLineId, bool isNormal, bool filterPreProduct)
    {
        var (taken, running) = (StorageTaskGroup.MergeLineUnlockIndex, StorageTaskGroup.MergeLineUnlockId);
        if (IntroductionsOf(mergeLineId, isNormal, filterPreProduct) is not { Length: > 0 } orders)
            return null;
        var next = taken.GetValueOrDefault(mergeLineId);
        if (next < orders.Length)
        {
            running[mergeLineId] = mergeLineId;
            taken[mergeLineId] = next + 1;
        }
        if (next + 1 >= orders.Length)
            running.Remove(mergeLineId);
        if (next >= orders.Length || AddTask(Written.GetTableTaskConfig(orders[next])) is not { } order)
            return null;
        order.PreProductId = mergeLineId;
        Log.Info($"[Dynamic] 生成预产出任务 {order.Id}");
        ReportNews(order);
        return order;
    }

    /// <summary>Begins to introduce the first of these lines that has not been yet.</summary>
    StorageTaskItem? PreProduct(List<TableMergeLineUnlock> lineUnlocks, bool isNormal) =>
        lineUnlocks.Where(unlock => unlock.unlock_task.Length > 0 && !IsRunning(unlock.mergeline_id))
            .Select(unlock => PreProduct(unlock.mergeline_id, isNormal, filterPreProduct: true)).FirstOrDefault(static order => order != null);

    /// <summary>Whether orders that introduce the line are left.</summary>
    bool CanProProduct(int mergeLineId, bool isNormal, bool filterPreProduct) =>
        IntroductionsOf(mergeLineId, isNormal, filterPreProduct) is { Length: > 0 } orders && StorageTaskGroup.MergeLineUnlockIndex.GetValueOrDefault(mergeLineId) < orders.Length;

    int[]? IntroductionsOf(int line, bool isNormal, bool filterPreProduct) => GetMergeLine(isNormal, filterPreProduct).Find(unlock => unlock.mergeline_id == line)?.unlock_task;

    /// <summary>Whether the line is being introduced.</summary>
    bool IsRunning(int line) => StorageTaskGroup.MergeLineUnlockId.ContainsKey(line);
}
