/// <summary>
/// The player's orders, which live in the save: what the neighbours wait for, what was filled already, and what comes next.
/// This part answers questions; the others hold the chain of written orders, those that make themselves, easy and quick
/// ones, and the moment in which an order is filled.
/// </summary>
public partial class TaskModuleManager : Manager<TaskModuleManager>
{
    public enum TaskType { Normal = 1, Special, Easy, Random, Seal, Dynamic, Readily }

    /// <summary>The last orders of the two animals that come to stay.</summary>
    public const int _sealTaskId = 1101110, _dolphinTaskId = 1201110;

    public StorageTaskGroup StorageTaskGroup => Saved.Game.TaskGroups;

    /// <summary>The open orders, the oldest first.</summary>
    public StorageList<StorageTaskItem> CurTaskList => StorageTaskGroup.CurTasks;

    /// <summary>How many different orders were ever filled.</summary>
    public int CompleteTaskNum => StorageTaskGroup.GetFilledNum();

    static int Level => ExperenceModel.Instance.GetLevel();
    static long ServerSeconds => (long)(APIManager.Instance.GetServerTime() / 1000);
    static TaskConfigManager Written => TaskConfigManager.Instance;
    static DynamicTaskConfigManager Rules => DynamicTaskConfigManager.Instance;

    public bool IsCompleteTask(int id) => StorageTaskGroup.CompletedTaskIds.ContainsKey(id);
    public bool HaveTask(int id) => CurTaskList.Exists(order => order.OrgId == id);
    public StorageTaskItem? GetCurTaskItem(int id) => CurTaskList.Find(order => order.Id == id);

    public static bool IsSealTask(int taskId) => taskId == _sealTaskId;
    public static bool IsDolphinTask(int taskId) => taskId == _dolphinTaskId;
    public bool IsSealActiveTask() => HaveTask(_sealTaskId);
    public bool IsDolphinActiveTask() => HaveTask(_dolphinTaskId);
    public bool IsFinishSealTask() => IsCompleteTask(_sealTaskId);
    public bool IsFinishDolphinTask() => IsCompleteTask(_dolphinTaskId);

    /// <summary>Whether an order asks for a thing.</summary>
    /// <param name="checkUI">Asks only the orders that the player sees, if there is a bar to see them on.</param>
    public bool IsTaskNeedItem(int id, bool checkUI = false) => Considered(checkUI).Any(order => order.ItemIds.Contains(id));

    /// <summary>Whether an order that asks for a thing is ready to be filled, and the player sees it.</summary>
    public bool IsCompleteTaskByItem(int id) => MergeTaskTipsController.Instance is { } bar
        && CurTaskList.Exists(order => order.ItemIds.Contains(id) && bar.GetTaskItem(order.Id) is { IsComplteTask: true });

    /// <summary>Whether an order that the player sees asks for this thing or for one further up its line.</summary>
    public bool IsTaskNeedInLineItem(int id) => Thing(id) is { } wanted
        && Considered(checkUI: true).SelectMany(order => order.ItemIds).Any(asked => Thing(asked) is { } thing && thing.in_line == wanted.in_line && thing.level >= wanted.level);

    /// <summary>The dearest thing that an order asks for.</summary>
    public static TableMergeItem? GetTaskMaxPrice(StorageTaskItem taskItem) => taskItem.ItemIds.Select(Thing).Where(static thing => thing?.price > 0).MaxBy(static thing => thing!.price);

    public int GetCurMaxTaskID() => CurTaskList.Count == 0 ? -1 : CurTaskList.Max(static order => order.Id);

    /// <summary>An id for an order that has none in the tables, and that no other order has or had.</summary>
    int NextId()
    {
        while (IsCompleteTask(StorageTaskGroup.OnlyId) || GetCurTaskItem(StorageTaskGroup.OnlyId) != null || Written.GetTableTaskConfig(StorageTaskGroup.OnlyId) != null
            || Rules.GetNormalIndexById(StorageTaskGroup.OnlyId) >= 0 || Rules.GetSpecialIndexById(StorageTaskGroup.OnlyId) >= 0)
            StorageTaskGroup.OnlyId++;
        return StorageTaskGroup.OnlyId++;
    }

    static TableMergeItem? Thing(int id) => GameConfigManager.Instance.GetItemConfig(id);

    IEnumerable<StorageTaskItem> Considered(bool checkUI) =>
        checkUI && MergeTaskTipsController.Instance is { } bar ? CurTaskList.Where(order => bar.IsHaveTask(order.Id)) : CurTaskList;
}
