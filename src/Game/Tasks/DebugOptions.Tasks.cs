using Willowmend.Testers;
using static CustomTaskModel;

/// <summary>Orders, and the notebook with goals of the day and the week.</summary>
public sealed partial class DebugOptions
{
    static TaskModuleManager Orders => TaskModuleManager.Instance;
    static StorageTaskGroup Group => Orders.StorageTaskGroup;
    static bool IsRelease => ConfigurationController.Instance.IsRelease;

    [Option(SimulateTask, "模拟任务数")]
    public int SimulateTaskCount
    {
        get => SimulateTaskManager.Instance.SimulateTaskCount;
        set => SimulateTaskManager.Instance.SimulateTaskCount = value;
    }

    [Option(SimulateTask, "模拟次数")]
    public int SimulateTimes
    {
        get => SimulateTaskManager.Instance.SimulateTimes;
        set => SimulateTaskManager.Instance.SimulateTimes = value;
    }

    [Option(SimulateTask, "生成Json")]
    public void CreateJsonFile() => DebugModel.Instance.ShowJson(File.ReadAllText(SimulateTaskManager.Instance.SimulateAndSave()));

    [Option(Task, "开关debug模式")]
    public bool DebugModule
    {
        get => !IsRelease && field;
        set;
    }

    [Option(Task, "生成任务id", Sort = 100)]
    public int AddTaskId { get; set; }

    [Option(Task, "生成三任务index", Sort = 100)]
    public int ThreeIndex { get; set; } = -1;

    [Option(Task, "当天完成总任务数", Saves = true)]
    public int EasyTaskNum
    {
        get => Group.CompleteTaskNum;
        set => Group.CompleteTaskNum = value;
    }

    [Option(Task, "完成总任务数")]
    public int CompleteTaskNum => Group.CompleteNormalNum;

    [Option(Task, "普通任务数")]
    public int NormalTaskNum => TaskConfigManager.Instance.normalCount;

    [Option(Task, "简单任务刷新时间")]
    public string EasyTaskTime => $"{Group.RefreshEasyTime}";

    [Option(Task, "动态任务 普通任务index")]
    public int DynamicNormalIndex => Group.DynamicNormalIndex;

    [Option(Task, "动态任务 普通任务id")]
    public int DynamicNormalId => Group.DynamicNormalId;

    [Option(Task, "动态任务 特殊任务index")]
    public int DynamicSpecialIndex => Group.DynamicSpecialIndex;

    [Option(Task, "动态任务 特殊任务id")]
    public int DynamicSpecialId => Group.DynamicSpecialId;

    [Option(Task, "动态任务 普通任务个数")]
    public int GetNormalTaskNum => Orders.GetNormalTaskNum(false);

    [Option(Task, "动态任务 特殊任务个数")]
    public int GetSpecialTaskNum => Orders.GetSpecialTaskNum();

    [Option(Task, "动态任务 衰减任务个数")]
    public string AttenuationNum => $"{Group.AttenuationNum}";

    [Option(Task, "动态任务 衰减时间")]
    public string AttenuationTime => $"{Group.AttenuationTime}";

    [Option(Task, "动态任务 补充任务时间")]
    public string ReplenishTime => $"{Group.ReplenishTime}";

    [Option(Task, "动态任务 当前游戏时间")]
    public string PlayGameTime => $"{Group.PlayGameTime}";

    [Option(Task, "动态任务 是否处于衰减中")]
    public bool IsAttenuation => Group.IsAttenuation;

    [Option(Task, "动态任务 完成个数")]
    public string DailyCompleteNum => $"{Group.DailyCompleteNum}";

    [Option(Task, "动态任务 预产出队列 ID")]
    public string MergeLineUnlockId => string.Concat(Group.MergeLineUnlockId.Keys.Select(static id => $"{id}\n"));

    [Option(Task, "动态任务 预产出队列 Index")]
    public string MergeLineUnlockIndex => string.Concat(Group.MergeLineUnlockIndex.Select(static line => $"id={line.Key} num={line.Value}\n"));

    [Option(Task, "爽单任务 刷新个数")]
    public int ReadilyRefreshNum => Group.ReadilyRefreshNum;

    [Option(Task, "爽单任务 贮藏个数")]
    public int ReadilyStorageNum => Group.ReadilyStorageNum;

    [Option(Task, "爽单任务 时间")]
    public string ReadilyRecordsTime => $"{Group.ReadilyRecordsTime}";

    [Option(Task, "爽单任务 完成个数")]
    public string ReadilyCompleteNum => $"{Group.ReadilyCompleteNum}";

    [Option(Task, "完成当前主线任务")]
    public void CompleteAllTask()
    {
        if (IsRelease)
            return;
        foreach (var order in Orders.CurTaskList)
            Orders.debugCompleteTaskIds.TryAdd(order.Id, order.Id);
        LookAtOrders();
    }

    [Option(Task, "重置完成任务标记")]
    public void RestAllTask()
    {
        if (IsRelease)
            return;
        Orders.debugCompleteTaskIds.Clear();
        LookAtOrders();
    }

    [Option(Task, "生成任务", Sort = 101, Saves = true)]
    public void AddTask() => Lay(Orders.AddTask(TaskConfigManager.Instance.GetTableTaskConfig(AddTaskId)));

    [Option(Task, "生成动态任务-普通", Sort = 101, Saves = true)]
    public void AddDynamicTask()
    {
        if (DynamicRow is { } row)
            Lay(Orders.CreateNormalTask(row));
    }

    [Option(Task, "生成动态任务-三目标", Sort = 101, Saves = true)]
    public void AddDynamicThreeTask()
    {
        if (DynamicRow is { } row)
            Lay(Orders.FillNormalItem(row, TaskModuleManager.GetMergeLineWeight(Orders.GetMergeLine(isNormal: true, filterPreProduct: true)), shares: Shares));
    }

    [Option(Task, "重置生成简单任务数据", Saves = true)]
    public void RestRefreshEasyTask() => (Group.CompleteTaskNum, Group.RefreshEasyTime) = (0, 0);

    [Option(Task, "爽单任务 生成2个", Saves = true)]
    public void CreateReadilyTask()
    {
        if (Orders.AddReadilyTask() is not { } order)
            return;
        Group.ReadilyRefreshNum++;
        Group.ReadilyStorageNum++;
        Lay(order);
    }

    [Option(Task, "爽单任务 重置", Saves = true)]
    public void RestReadilyTask() => (Group.ReadilyStorageNum, Group.ReadilyTime, Group.ReadilyRefreshNum) = (0, 0, 0);

    [Option(TaskCenter, "类型", Sort = -100)]
    public int EditorType { get; set; }

    [Option(TaskCenter, "数量", Sort = -90)]
    public int EditorNum { get; set; }

    [Option(TaskCenter, "增加数据统计", Sort = -80, Saves = true)]
    public void Add() => EventDispatcher.Instance.DispatchEvent(new ActionCounted((TaskStatisticsModel.CustomType)EditorType, EditorNum));

    [Option(TaskCenter, "重置任务中心", Sort = -70, Saves = true)]
    public void ResetTaskCenter()
    {
        CustomTaskModel.Instance.RestCustomTask(TaskCenterType.Daily);
        CustomTaskModel.Instance.RestCustomTask(TaskCenterType.Week);
    }

    [Option(TaskCenter, "每日分数", Sort = -40, Saves = true)]
    public int dailyScore
    {
        get => CustomTaskModel.Instance.GetTaskData(TaskCenterType.Daily).Score;
        set => CustomTaskModel.Instance.GetTaskData(TaskCenterType.Daily).Score = value;
    }

    [Option(TaskCenter, "每周分数", Sort = -40, Saves = true)]
    public int weekScore
    {
        get => CustomTaskModel.Instance.GetTaskData(TaskCenterType.Week).Score;
        set => CustomTaskModel.Instance.GetTaskData(TaskCenterType.Week).Score = value;
    }

    [Option(TaskCenter, "每日任务详情", Sort = -30)]
    public string dailyInfo => CountsOf(statisticsKey_daily);

    [Option(TaskCenter, "每周任务详情", Sort = -30)]
    public string weekInfo => CountsOf(statisticsKey_week);

    TableFreeNormalTask? DynamicRow => DynamicTaskConfigManager.Instance.NormalTasks.FirstOrDefault(row => row.id == AddTaskId);

    /// <summary>The row of shares that the index names, else a drawn one.</summary>
    int[] Shares => (DynamicTaskConfigManager.Instance._tritaskRate.ElementAtOrDefault(ThreeIndex) ?? CommonUtils.RandomPickOne(DynamicTaskConfigManager.Instance._tritaskRate)!).rate;

    static string CountsOf(string key) => string.Concat(Enum.GetValues<TaskStatisticsModel.CustomType>()
        .Select(kind => (Kind: kind, Count: TaskStatisticsModel.Instance.GetDetailedNum(key, kind)))
        .Where(static counted => counted.Count > 0).Select(static counted => $"T={(int)counted.Kind} - N={counted.Count} \n"));

    /// <summary>Lets the cards on the table see anew what is ready.</summary>
    static void LookAtOrders() => EventDispatcher.Instance.DispatchEvent(MergeEvent.LEVELUP_TASK_REFRESH);

    /// <summary>Lets the card of a new order appear on the table, if that is there.</summary>
    static void Lay(StorageTaskItem? order)
    {
        if (order != null && MergeTaskTipsController.Instance is { IsActive: true } table)
            table.RefreshTask([order], static () => EventDispatcher.Instance.DispatchEvent(EventEnum.TASK_REFRESH));
    }
}
