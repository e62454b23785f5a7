/// <summary>How many orders lie on the table, and which one takes the place of a filled one.</summary>
public partial class TaskModuleManager
{
    /// <summary>Ordinary orders, all but those for special things and the quick ones.</summary>
    public int GetNormalTaskNum(bool isFilterHard = false) => CurTaskList.Count(order => IsNormal(order) && !(isFilterHard && order.IsHard));
    public int GetSpecialTaskNum() => CurTaskList.Count(static order => order.Type == (int)TaskType.Special);
    public int GetHardTaskNum() => CurTaskList.Count(static order => IsNormal(order) && order.IsHard);

    public bool CanCreateHardTask() => GetHardTaskNum() < Rules.GetTaskNum(Level)?.hard_task_max_num;

    /// <summary>Whether there is room for one more order. Who has played for long gets fewer.</summary>
    public bool CanCreateTask(bool isNormal) => isNormal
        ? GetNormalTaskNum() < Math.Max(1, Target(isNormal) - StorageTaskGroup.AttenuationNum)
        : GetSpecialTaskNum() < Target(isNormal);

    /// <summary>How many orders are missing at the player's level.</summary>
    public int GetCanCreateTaskNum(bool isNormal) => Math.Max(0, Target(isNormal) - (isNormal ? GetNormalTaskNum() : GetSpecialTaskNum()));

    /// <summary>What follows an order that has just been filled; null if the chain goes on by itself.</summary>
    public List<StorageTaskItem>? CompleteDynamicTask(StorageTaskItem? taskItem)
    {
        if (!IsOpenDynamicTask() || taskItem is null or { Type: (int)TaskType.Easy or (int)TaskType.Seal }
            || Written.GetTableTaskConfig(taskItem.OrgId) is { jumpDynamic: 0 })
            return null;
        var isNormal = taskItem.Type != (int)TaskType.Special;
        if (taskItem.PreProductId > 0 && PreProduct(taskItem.PreProductId, isNormal, filterPreProduct: false) is { } next)
            return [next];
        if ((isNormal ? GetNormalTaskNum() : GetSpecialTaskNum()) == 0)
            return DynamicAlign(isNormal);
        if (isNormal && StorageTaskGroup.IsAttenuation)
            StorageTaskGroup.AttenuationNum++;
        if (!CanCreateTask(isNormal))
            return null;
        var made = isNormal ? CreateNormalTask() : CreateSpecialTask();
        return [.. made == null ? [] : (StorageTaskItem[])[made], .. InitDynamicAlign()];
    }

    /// <summary>Makes the missing orders of one kind.</summary>
    public List<StorageTaskItem> DynamicAlign(bool isNormal)
    {
        var made = new List<StorageTaskItem>();
        for (var missing = GetCanCreateTaskNum(isNormal); missing > 0; missing--)
            if ((isNormal ? CreateNormalTask() : CreateSpecialTask()) is { } order)
                made.Add(order);
        return made;
    }

    /// <summary>Makes all missing orders and shows them: at a new level, and after a rest.</summary>
    public void DynamicAlign()
    {
        if (!IsOpenDynamicTask())
            return;
        Show([.. DynamicAlign(isNormal: true), .. DynamicAlign(isNormal: false)]);
        InitAttenuationData();
    }

    /// <summary>Fills the table for the first time, once orders make themselves.</summary>
    public List<StorageTaskItem> InitDynamicAlign()
    {
        if (!IsOpenDynamicTask() || StorageTaskGroup.IsAlignTask)
            return [];
        StorageTaskGroup.IsAlignTask = true;
        return [.. DynamicAlign(isNormal: true), .. DynamicAlign(isNormal: false)];
    }

    static bool IsNormal(StorageTaskItem order) => (TaskType)order.Type is TaskType.Normal or TaskType.Random or TaskType.Dynamic;

    static int Target(bool isNormal) => Rules.GetTaskNum(Level) is not { } row ? 0 : isNormal ? row.normal_task_num : row.special_task_num;

    /// <summary>Lets new orders appear, if the player is looking. Otherwise they are there when the bar shows next.</summary>
    static void Show(List<StorageTaskItem> orders)
    {
        if (MergeTaskTipsController.Instance is { IsActive: true } bar)
            bar.RefreshTask(orders, static () => EventDispatcher.Instance.DispatchEvent(EventEnum.TASK_REFRESH));
    }
}
