/// <summary>
/// The goals of the day and of the week. What the player does counts towards them, a reached goal brings points, and points
/// open chests. Both periods end at the player's midnight and begin anew when somebody next looks.
/// </summary>
public class CustomTaskModel : Singleton<CustomTaskModel>
{
    public enum TaskCenterType { None, Daily, Week }

    public const string statisticsKey_daily = "customTaskCenter_daily", statisticsKey_week = "customTaskCenter_week";

    const int WeekDays = 7;
    const long Day = 86_400_000;

    static TaskConfigManager Tables => TaskConfigManager.Instance;
    static TaskStatisticsModel Counts => TaskStatisticsModel.Instance;
    static long Now => (long)APIManager.Instance.GetServerTime();

    /// <summary>Begins to count, also what happens before the goals are open to the player.</summary>
    public void RegisterEvent() => EventDispatcher.Instance.AddEventListener<ActionCounted>(static done =>
    {
        Counts.AddStatistics(statisticsKey_daily, done.Action, done.Count);
        Counts.AddStatistics(statisticsKey_week, done.Action, done.Count);
    });

    public bool IsOpen() => UnlockManager.IsOpen(UnlockManager.MergeUnlockType.TaskCenter);

    /// <summary>Begins the periods anew that are over.</summary>
    public void CheckEnd()
    {
        foreach (var type in (ReadOnlySpan<TaskCenterType>)[TaskCenterType.Daily, TaskCenterType.Week])
            if (IsTimeEnd(type))
                RestCustomTask(type);
    }

    /// <summary>Whether a period is over. One that ends too far ahead began when the clock was wrong, and nobody waits for it.</summary>
    public bool IsTimeEnd(TaskCenterType type) => GetTaskData(type).ActivityEndTime - Now is var left && (left < 0 || left > (DaysOf(type) + 1) * Day);

    public void RestCustomTask(TaskCenterType type)
    {
        var (data, now) = (GetTaskData(type), Now);
        (data.StartActivityTime, data.ActivityEndTime, data.Score) = (now, CommonUtils.GetMidnight(now, DaysOf(type)), 0);
        data.Reward.Clear();
        data.BoxReward.Clear();
        Counts.ClearStatistics(KeyOf(type));
        Counts.AddStatistics(KeyOf(type), TaskStatisticsModel.CustomType.login, 1);
        if (type == TaskCenterType.Daily)
            Counts.AddStatistics(KeyOf(type), TaskStatisticsModel.CustomType.continuousLogin, 1);
        EventDispatcher.Instance.DispatchEvent(EventEnum.TASK_STATISTICS_REFRESH);
    }

    /// <summary>Counts the visit of the day.</summary>
    public void LoginGame()
    {
        Counts.AddStatistics(statisticsKey_week, TaskStatisticsModel.CustomType.continuousLogin, 1);
        Counts.AddStatistics(statisticsKey_daily, TaskStatisticsModel.CustomType.continuousLogin, 1);
    }

    public StorageCustomTaskData GetTaskData(TaskCenterType type)
    {
        var both = Saved.Home.CustomTask;
        return type == TaskCenterType.Daily ? both.DailyTaskData : both.WeekTaskData;
    }

    public IReadOnlyList<TableDailyTask> Tasks(TaskCenterType type) => type == TaskCenterType.Daily ? Tables._dailyTasks : Tables._weekTasks;

    /// <summary>The chests, those that cost the least points first.</summary>
    public IReadOnlyList<TableDailyReward> Boxes(TaskCenterType type) => type == TaskCenterType.Daily ? Tables._dailyRewards : Tables._weekRewards;

    /// <summary>How long the period still is.</summary>
    public string GetTime(TaskCenterType type) =>
        IsOpen() && GetTaskData(type).ActivityEndTime - Now is >= 0 and var left ? CommonUtils.FormatLongToTimeStr(left) : "00:00";

    public int GetTaskStatistics(TaskCenterType type, int kind) => Counts.GetDetailedNum(KeyOf(type), (TaskStatisticsModel.CustomType)kind);

    public bool IsGetReward(TaskCenterType type, int id) => GetTaskData(type).Reward.GetValueOrDefault(id);
    public bool IsGetBoxReward(TaskCenterType type, int id) => GetTaskData(type).BoxReward.GetValueOrDefault(id);

    public bool CanGetReward(TaskCenterType type, int id) =>
        !IsGetReward(type, id) && GetTaskConfig(type, id) is { } row && GetTaskStatistics(type, row.type) >= row.customParam;

    public bool CanGetBoxReward(TaskCenterType type, int id) =>
        !IsGetBoxReward(type, id) && GetTaskBoxConfig(type, id) is { } row && GetTaskData(type).Score >= row.score;

    /// <summary>Whether points or a chest wait to be taken.</summary>
    public bool CanGetDailyReward() => CanGetAny(TaskCenterType.Daily);
    public bool CanGetWeekReward() => CanGetAny(TaskCenterType.Week);
    public bool CanShowRedPoint() => CanGetDailyReward() || CanGetWeekReward();

    /// <summary>Takes the points of a reached goal.</summary>
    public bool GetReward(TaskCenterType type, int id)
    {
        if (!CanGetReward(type, id))
            return false;
        var (data, row) = (GetTaskData(type), GetTaskConfig(type, id)!);
        data.Score += row.score;
        data.Reward[id] = true;
        GameBIManager.Instance.SendGameEvent(type == TaskCenterType.Daily ? GameEventType.GameEventDailyTaskScore : GameEventType.GameEventWeekTaskScore,
            $"{id}", $"{row.score}", $"{data.Score}", Taken(type));
        return true;
    }

    /// <summary>Opens a chest.</summary>
    public bool GetBoxReward(TaskCenterType type, int id)
    {
        if (!CanGetBoxReward(type, id))
            return false;
        GetTaskData(type).BoxReward[id] = true;
        var rewards = RewardsOf(GetTaskBoxConfig(type, id)!);
        EventDispatcher.Instance.DispatchEvent(EventEnum.TASK_STATISTICS_REFRESH);
        CommonRewardManager.Instance.PopCommonReward(rewards, CurrencyGroupManager.Instance.currencyController, autoAddRes: true,
            new(type == TaskCenterType.Daily ? ItemChangeReason.DailyTask : ItemChangeReason.WeekTask) { data1 = $"{id}" });
        foreach (var reward in rewards)
            Report(type, id, reward, string.Join(';', rewards.Select(static one => $"{one.id},{one.count}")));
        return true;
    }

    /// <summary>The chests that were opened, in the order in which they were.</summary>
    public string GetReceivedReward(TaskCenterType type) => string.Join(';', GetTaskData(type).BoxReward.Keys);

    /// <summary>What a chest holds.</summary>
    public static List<ResData> RewardsOf(TableDailyReward row) => ResData.ListOf(row.rewardType, row.rewardNum);

    bool CanGetAny(TaskCenterType type) => Tasks(type).Any(row => CanGetReward(type, row.id)) || Boxes(type).Any(row => CanGetBoxReward(type, row.id));

    TableDailyTask? GetTaskConfig(TaskCenterType type, int id) => Tasks(type).FirstOrDefault(row => row.id == id);
    TableDailyReward? GetTaskBoxConfig(TaskCenterType type, int id) => Boxes(type).FirstOrDefault(row => row.id == id);

    static int DaysOf(TaskCenterType type) => type == TaskCenterType.Week ? WeekDays : 1;
    static string KeyOf(TaskCenterType type) => type == TaskCenterType.Daily ? statisticsKey_daily : statisticsKey_week;

    Dictionary<string, string> Taken(TaskCenterType type) => new() { ["reward"] = GetReceivedReward(type) };

    void Report(TaskCenterType type, int box, ResData reward, string all)
    {
        var isDaily = type == TaskCenterType.Daily;
        if (UserData.Instance.IsResource(reward.id))
            GameBIManager.Instance.SendGameEvent(isDaily ? GameEventType.GameEventDailyTaskReward : GameEventType.GameEventWeekTaskReward, $"{box}", all, $"{GetTaskData(type).Score}", Taken(type));
        else
            GameBIManager.Instance.SendMergeEvent(new()
            {
                MergeEventType = isDaily ? MergeEventType.MergeChangeReasonDailyTask : MergeEventType.MergeChangeReasonWeekTask,
                itemAId = reward.id,
                isChange = true,
            });
    }
}
