/// <summary>Oona has pinned up the tasks of a new day, or the finished ones. Whoever leaves the finished ones has their points.</summary>
public class UIPopupBattlePassRefreshController : UIWindowController, IPopsUp, ISampled
{
    /// <summary>How often each finished task was done when the player saw them.</summary>
    Dictionary<int, int> paid = [];
    bool isRefresh;

    static BattlePassTaskModel Tasks => BattlePassTaskModel.Instance;

    /// <summary>Draws the tasks of a new day and shows them to who knows the fair, unless finished ones wait since before the last drawing: those come first.</summary>
    public static bool CanShowUI()
    {
        if (GuideSubSystem.Instance.IsShowingGuide() || !BattlePassModel.Instance.IsShowStart || !Tasks.IsRefreshDue && !(Tasks.IsUntold && BattlePassModel.Instance.IsOpened()))
            return false;
        Tasks.Refresh();
        Tasks.IsUntold = false;
        if (!Tasks.WasCollectLate || !ReissueCache())
            Open(BpTaskOpenType.NewTask);
        return true;
    }

    /// <summary>Shows the finished tasks, if there are any.</summary>
    public static bool ReissueCache()
    {
        if (Tasks.GetCompleteNum() == 0)
            return false;
        Open(BpTaskOpenType.Complete);
        return true;
    }

    internal static void Open(BpTaskOpenType type) => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassRefresh, type);

    /// <summary>However the player leaves, the points are his before the window has gone.</summary>
    public override void ClickUIMask()
    {
        if (!canClickMask)
            return;
        canClickMask = false;
        var score = Tasks.Collect(paid);
        AnimCloseWindow(() =>
        {
            if (score > 0)
                UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassReward, score, isRefresh);
        });
    }

    protected override void PrivateAwake() => BindEvent("Root/Button", action: _ => OnBack());

    protected override void OnOpenWindow(params object?[] objs)
    {
        if (Tasks.battlePassTask is not { } tasks)
            return;
        var isNew = objs is [BpTaskOpenType.NewTask];
        isRefresh = Tasks.IsCollectLate;
        paid = isNew ? [] : tasks.CompleteDatas.ToDictionary();
        GetItem("Root/refresh")!.ActiveSelf = isNew;
        GetItem("Root/complete")!.ActiveSelf = !isNew;
        GetItem("Root/Tasks")!.ShowRows(isNew ? tasks.DailyTask.TaskInfos.ToList() : Finished(), static (card, task) => BattlePassTaskView.Show(card, task));
        if (isNew && tasks.DailyTask.TaskInfos is [var first, var second, var third, ..])
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpTaskRefrash, $"{first.Id}", $"{second.Id}", $"{third.Id}");
    }

    /// <summary>A card for each time that a task was finished, the easy ones first.</summary>
    List<StorageBattlePassTaskInfo> Finished() =>
    [
        .. paid.Select(static pair => (Row: BattlePassConfigManager.Instance.GetTaskConfig(pair.Key), Times: pair.Value))
            .Where(static done => done.Row != null)
            .OrderBy(static done => done.Row!.difficulty)
            .SelectMany(static done => Enumerable.Repeat(new StorageBattlePassTaskInfo { Id = done.Row!.id, TotalNum = done.Row.number }, done.Times)),
    ];

    public static void OpenSample()
    {
        SeasonSample.Begin();
        Open(BpTaskOpenType.NewTask);
    }
}
