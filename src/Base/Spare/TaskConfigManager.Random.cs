/// <summary>This part draws random orders.</summary>
public partial class TaskConfigManager
{
    /// <summary>Orders of the same group; null for an unknown one. There are never more than the group has besides it, and one at least.</summary>
    /// <param name="isFilterId">Leaves the order itself out, if the group has others.</param>
    public List<TableRandomTask>? RandomTask(int taskId, int count, bool isFilterId)
    {
        if (GetRandomTask(taskId) is not { } order)
            return null;
        var group = randomTask.Where(row => row.group == order.group).ToList();
        var others = isFilterId && group.Count > 1 ? group.FindAll(row => row != order) : group;
        return [.. Enumerable.Range(0, Math.Clamp(count, 1, Math.Max(1, group.Count - 1))).Select(_ => others[Chance.Range(0, others.Count)])];
    }

    /// <summary>One order of each group.</summary>
    public List<TableRandomTask> CreateRandomTask() =>
        [.. randomTask.GroupBy(static row => row.group).Select(static group => group.ElementAt(Chance.Range(0, group.Count())))];
}
