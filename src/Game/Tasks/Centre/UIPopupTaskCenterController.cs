using static CustomTaskModel;

/// <summary>Marshal Oona's notebook: a page of goals for the day and one for the week.</summary>
public class UIPopupTaskCenterController : UIWindowController, ISampled
{
    static readonly (TaskCenterType Type, string Name)[] pages = [(TaskCenterType.Daily, "Day"), (TaskCenterType.Week, "Week")];

    readonly EventListeners events = new();
    readonly HashSet<TaskCenterType> seen = [];
    TaskCenterType _type;

    static CustomTaskModel Model => CustomTaskModel.Instance;

    /// <summary>Opens a page.</summary>
    public void TouchButton(TaskCenterType type)
    {
        if (type == _type)
            return;
        _type = type;
        if (seen.Add(type))
            GameBIManager.Instance.SendGameEvent(type == TaskCenterType.Daily ? GameEventType.GameEventDailyTaskClick : GameEventType.GameEventWeekTaskClick,
                Model.GetReceivedReward(type), $"{Model.GetTaskData(type).Score}");
        foreach (var (page, name) in pages)
        {
            GetItem($"Root/TabGroup/{name}/Normal")!.ActiveSelf = page != type;
            GetItem($"Root/TabGroup/{name}/Select")!.ActiveSelf = GetItem($"Root/{name}")!.ActiveSelf = page == type;
        }
    }

    protected override void PrivateAwake()
    {
        foreach (var (type, name) in pages)
        {
            BindClick($"Root/TabGroup/{name}", _ => TouchButton(type))!.Get<ClickShield>()?.Remove();
            GetItem($"Root/{name}")!.Add<UIPopupTaskCenterGroup>().Init(type);
        }
        TouchButton(TaskCenterType.Daily);
        GuideSubSystem.Instance.Trigger(GuideTriggerPosition.EnterTaskCenter);
        events.Add(EventEnum.TASK_STATISTICS_REFRESH, _ => ShowRedPoints());
        ShowRedPoints();
    }

    protected override void Destroyed() => events.Clear();

    void ShowRedPoints()
    {
        GetItem("Root/TabGroup/Day/RedPoint")!.ActiveSelf = Model.CanGetDailyReward();
        GetItem("Root/TabGroup/Week/RedPoint")!.ActiveSelf = Model.CanGetWeekReward();
    }

    /// <summary>A day that has begun well.</summary>
    public static void OpenSample()
    {
        SampleGame.FillOrders(UnlockManager.GetUnlockParam(UnlockManager.MergeUnlockType.TaskCenter));
        Model.CheckEnd();
        foreach (var (kind, amount) in (ReadOnlySpan<(TaskStatisticsModel.CustomType, int)>)
            [(TaskStatisticsModel.CustomType.completeTask, 7), (TaskStatisticsModel.CustomType.mergeNum, 60), (TaskStatisticsModel.CustomType.timeAcceleration, 1)])
            EventDispatcher.Instance.DispatchEventImmediately(new ActionCounted(kind, amount));
        foreach (var goal in Model.Tasks(TaskCenterType.Daily).Take(2))
            Model.GetReward(TaskCenterType.Daily, goal.id);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTaskCenter);
    }
}
