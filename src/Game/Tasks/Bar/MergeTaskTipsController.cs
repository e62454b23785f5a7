/// <summary>
/// The table over the board. Whoever waits for something stands behind it: those whose order is ready in front, guests who
/// pay in keys behind all others. Presents and events stand before them.
/// </summary>
public partial class MergeTaskTipsController : Component
{
    /// <summary>How much of the table is seen at once, and half a card.</summary>
    const int rectWidth = 760, cellHalfWidth = 115;

    const string CardPath = "Prefabs/Merge/MergeTaskItem";
    const float ScrollSeconds = 0.2f, GuideDelay = 0.2f;

    /// <summary>After so many orders, a hand points at the first card that is ready.</summary>
    const int ArrowFrom = 2, ArrowTo = 9;

    static readonly PerRuntime<MergeTaskTipsController> instance = new();

    /// <summary>The cards as they stand, from the left.</summary>
    readonly List<MergeTaskTipsItem> m_itemList = [];
    readonly Queue<MergeTaskTipsItem> freeItemPools = new();

    /// <summary>Cards on their way out.</summary>
    readonly List<MergeTaskTipsItem> leaving = [];

    /// <summary>Orders that the player has seen become ready.</summary>
    readonly HashSet<int> completeTaskIds = [];

    /// <summary>Orders that a quick hand has handed over while another one was being shown. They have their turn after it.</summary>
    readonly Queue<int> handedOver = new();
    readonly EventListeners events = new();
    SceneObject content = null!, _taskComingSoon = null!;
    SlidingRow row = null!;
    Template _taskItem = null!;

    /// <summary>The table; null before the board's window was made.</summary>
    public static MergeTaskTipsController? Instance => instance.Existing.Exists() ? instance.Existing : null;

    public UiRect contentRect => content.Rect!;

    /// <summary>The table is being scrolled by the game.</summary>
    public bool _isMoveing { get; private set; }

    static TaskModuleManager Orders => TaskModuleManager.Instance;

    public bool IsHaveTask(int taskId) => GetTaskItem(taskId) != null;
    public MergeTaskTipsItem? GetTaskItem(int taskId) => m_itemList.Find(card => card.TableTaskId() == taskId);
    public MergeTaskTipsItem? GetTaskItemByIndex(int index) => m_itemList.ElementAtOrDefault(index);
    public SceneObject? GetFirstCompleteTaskGuide() => GetTaskItemByIndex(0)?.guideObj;
    public bool FirstTaskComplete() => GetTaskItemByIndex(0)?.IsComplteTask == true;
    public string FirstTaskCompleteId() => GetTaskItemByIndex(0) is { } first ? $"{first.TableTaskId()}" : "";
    public int GetFirstTaskNeedItemId() => GetTaskItemByIndex(0)?.GetFirstNeedItemId() ?? -1;

    /// <summary>Lets new orders appear.</summary>
    /// <param name="endCall">Runs when the last of them stands in its place; never for no orders.</param>
    public void RefreshTask(IReadOnlyList<StorageTaskItem> tasks, Action? endCall = null)
    {
        for (var i = 0; i < tasks.Count; i++)
            Appear(tasks[i], i == tasks.Count - 1 ? endCall : null);
    }

    /// <summary>Lets the card of a filled order go, and those that follow it come.</summary>
    public void CompleteTask(MergeTaskTipsItem curTask, IReadOnlyList<StorageTaskItem> newTasks)
    {
        m_itemList.Remove(curTask);
        leaving.Add(curTask);
        curTask.PlayCompleteEf(playBomEf: false);
        CommonUtils.PlayAnimation(curTask.animator, "DisAppear", onEnd: () =>
        {
            // A table that is hidden, or was meanwhile, tidies up when it shows again.
            if (!IsActive || !leaving.Remove(curTask))
                return;
            Recycle(curTask);
            UpdateDailyTaskStatus();
            EventDispatcher.Instance.DispatchEvent(EventEnum.TASK_REFRESH);
            EventDispatcher.Instance.DispatchEventImmediately(EventEnum.TASK_COMPLETE_REFRESH);
            RefreshTask(newTasks, () => EventDispatcher.Instance.DispatchEvent(EventEnum.TASK_REFRESH));
            InitComingSoon();
            MergeGuideLogic.Instance.CheckTriggerProduct();
            MergeGuideLogic.Instance.CheckUnLockModule();
            // Things fly to where the next card comes to rest.
            After(SlidingRow.Seconds, ServeNext);
            if (AdSubSystem.Instance.CanPlayInterstitial(ADConstDefine.IN_TaskComplete))
                AdSubSystem.Instance.PlayInterstital(ADConstDefine.IN_TaskComplete);
        });
    }

    /// <summary>Remembers an order that was handed over and cannot be filled this very moment.</summary>
    public void ServeLater(int taskId)
    {
        if (!handedOver.Contains(taskId))
            handedOver.Enqueue(taskId);
    }

    public bool IsServedLater(int taskId) => handedOver.Contains(taskId);

    /// <summary>Fills the next order that waits for its turn, if it still can be.</summary>
    public void ServeNext()
    {
        while (!_isMoveing && !Orders.CurMergeTask.Exists() && handedOver.TryDequeue(out var id))
            if (GetTaskItem(id) is { IsComplteTask: true } card)
                card.OnCompleteButton();
    }

    /// <summary>Scrolls until a card can be seen as a whole.</summary>
    public void MoveTo(MergeTaskTipsItem card, Action? moveEndCall = null) => MoveTo(card.Object, moveEndCall);

    /// <summary>Brings into sight, at once, what somebody is about to point at. What is not on the table stays where it is.</summary>
    public void BringIntoSight(SceneObject target)
    {
        // The table already scrolls to an order, and somebody waits for it to arrive there.
        if (OnTable(target) is not { } thing || _isMoveing)
            return;
        var place = row.RestOf(thing);
        var offset = Math.Clamp(-contentRect.AnchoredPosition.X, place + cellHalfWidth - rectWidth, place - cellHalfWidth);
        contentRect.AnchoredPosition = contentRect.AnchoredPosition with { X = Math.Clamp(-offset, Math.Min(0, rectWidth - contentRect.Width), 0) };
    }

    /// <summary>The card or the pile on the table that something belongs to; null for what is elsewhere.</summary>
    SceneObject? OnTable(SceneObject thing)
    {
        while (thing.Parent is { } above && above != content)
            thing = above;
        return thing.Parent == content ? thing : null;
    }

    void MoveTo(SceneObject thing, Action? moveEndCall)
    {
        // The table already scrolls, and somebody waits for it to arrive. Nobody waits for this move, so it is left out.
        if (_isMoveing && moveEndCall == null)
            return;
        var (place, offset) = (row.RestOf(OnTable(thing)!), (int)-contentRect.AnchoredPosition.X);
        var beyond = place + cellHalfWidth - rectWidth - offset;
        var shift = place - cellHalfWidth < offset ? offset - place + 2 * cellHalfWidth : beyond > 0 ? -Math.Max(2 * cellHalfWidth, beyond) : 0;
        if (shift == 0)
        {
            moveEndCall?.Invoke();
            return;
        }
        content.KillTweens();
        _isMoveing = true;
        var goal = contentRect.AnchoredPosition with { X = Math.Clamp(shift - offset, Math.Min(0, rectWidth - contentRect.Width), 0) };
        content.MoveAnchoredTo(goal, ScrollSeconds).WhenDone(() =>
        {
            _isMoveing = false;
            moveEndCall?.Invoke();
            ServeNext();
        });
    }

    protected override void Created()
    {
        instance.Existing = this;
        content = Object.Find("Viewport/Content")!;
        row = content.GetOrAdd<SlidingRow>();
        _taskItem = ResourcesManager.Instance.LoadResource<Template>(CardPath)!;
        _taskComingSoon = content.Find("MergeHeroine")!;
        FindEntries();
    }

    protected override void Activated()
    {
        events.Add<CellChanged>(MergeBoardRefresh);
        events.Add(MergeEvent.LEVELUP_TASK_REFRESH, _ => InitMergeTask());
        events.Add<DroppedOn>(OnDropped);
        ListenForEntries();
        // What was under way when the table was hidden is over.
        Orders.CurMergeTask = null;
        _isMoveing = false;
        leaving.ForEach(Recycle);
        m_itemList.ForEach(Recycle);
        leaving.Clear();
        m_itemList.Clear();
        completeTaskIds.Clear();
        handedOver.Clear();
        InitMergeTask();
    }

    protected override void Deactivated()
    {
        events.Clear();
        CancelRepeat(nameof(RefreshEvents));
    }

    /// <summary>Gives every order a card that has none yet.</summary>
    void InitMergeTask()
    {
        foreach (var order in Orders.CurTaskList)
            if (!IsHaveTask(order.Id))
                InitTaskItem(order).CanTouchComplete = true;
        RefreshAll();
        completeTaskIds.UnionWith(m_itemList.FindAll(static card => card.IsComplteTask).Select(static card => card.TableTaskId()));
        InitComingSoon();
        GetTaskItemByIndex(0)?.CheckTaskGuide();
    }

    MergeTaskTipsItem InitTaskItem(StorageTaskItem order)
    {
        if (!freeItemPools.TryDequeue(out var card))
            card = _taskItem.Make(content).GetOrAdd<MergeTaskTipsItem>();
        card.Object.ActiveSelf = true;
        m_itemList.Add(card);
        card.Init(order);
        return card;
    }

    void Appear(StorageTaskItem order, Action? endCall)
    {
        // The table may have been filled anew since the order came.
        if (IsHaveTask(order.Id) || Orders.GetCurTaskItem(order.Id) == null)
        {
            endCall?.Invoke();
            return;
        }
        var card = InitTaskItem(order);
        RefreshAll();
        card.PlayCompleteEf(playBomEf: false);
        CommonUtils.PlayAnimation(card.animator, "Appear", onEnd: () =>
        {
            if (card.StorageTaskItem != order)
                return;
            card.CanTouchComplete = true;
            card.RefreshView(-1, isInit: false);
            PointAtFirstCard();
            if (card.IsComplteTask)
                card.PlayCompleteEf(playBomEf: true);
            card.CheckTaskGuide();
            After(GuideDelay, static () => MergeGuideLogic.Instance.CheckMergeGuide());
            endCall?.Invoke();
        });
    }

    void Recycle(MergeTaskTipsItem card)
    {
        completeTaskIds.Remove(card.TableTaskId());
        card.Complete();
        freeItemPools.Enqueue(card);
    }

    /// <summary>A wanted thing that is dropped on its order hands everything in, if everything is there.</summary>
    void OnDropped(DroppedOn dropped)
    {
        if (dropped.Area != Object || MergeMainController.Instance is not { MergeBoard: var board })
            return;
        var (place, thing) = (Interface.ToScreen(board.GetGridPosition(board.activeIndex)), board.GetGridByIndex(board.activeIndex)!.id);
        if (m_itemList.Find(card => card.Object.Rect!.ContainsScreenPoint(place)) is not { StorageTaskItem: { } order } card || !order.ItemIds.Contains(thing))
            return;
        if (card.IsComplteTask)
            card.OnCompleteButton();
        else
            card.PlayShake();
    }

    void InitComingSoon() => _taskComingSoon.ActiveSelf = Orders.CurTaskList.Count == 0;

    void RefreshAll()
    {
        foreach (var card in m_itemList)
            card.RefreshView(-1, isInit: true);
        UpdateTaskItemsSibling();
    }

    /// <summary>Looks at the orders that a change of the board may concern.</summary>
    void MergeBoardRefresh(CellChanged cell)
    {
        var (source, id, oldId) = (cell.Source, cell.Id, cell.OldId);
        var isReady = false;
        foreach (var card in m_itemList)
        {
            isReady |= source == RefreshItemSource.remove ? card.RefreshView(-1, isInit: false) : id >= 0 && card.RefreshView(id, isInit: false);
            if (oldId >= 0)
                isReady |= card.RefreshView(oldId, isInit: false);
            isReady |= card.IsComplteSubTask;
        }
        if (!isReady)
            return;
        UpdateTaskItemsSibling();
        if (source is RefreshItemSource.remove or RefreshItemSource.notDeal)
            return;
        var news = m_itemList.Exists(card => card.IsComplteTask && !completeTaskIds.Contains(card.TableTaskId()));
        completeTaskIds.Clear();
        completeTaskIds.UnionWith(m_itemList.FindAll(static card => card.IsComplteTask).Select(static card => card.TableTaskId()));
        if (news)
            StartRoutine(Show(() => GetTaskItemByIndex(0)?.Object));
    }

    /// <summary>Shows something on the table, once the layout has put it there.</summary>
    IEnumerator Show(Func<SceneObject?> find)
    {
        yield return Wait.FrameEnd;
        if (find() is { } thing)
            MoveTo(thing, null);
    }

    /// <summary>Puts the cards into their order. Those of one kind stay as they are.</summary>
    void UpdateTaskItemsSibling()
    {
        var sorted = m_itemList.OrderBy(PlaceOf).ToList();
        m_itemList.Clear();
        m_itemList.AddRange(sorted);
        foreach (var card in m_itemList)
            card.Object.PutLast();
        PointAtFirstCard();
        MergeMainController.Instance?.MergeBoard.RefreshTask();
    }

    /// <summary>Shows new players where to hand something in, unless a hand shows them the way to the village.</summary>
    void PointAtFirstCard()
    {
        if (Orders.CompleteTaskNum is >= ArrowFrom and <= ArrowTo)
            foreach (var card in m_itemList)
                card.SetArrowActive(card == m_itemList[0] && card.completButton.ActiveSelf && !IsPointingHome);
    }

    static int PlaceOf(MergeTaskTipsItem card) => card switch
    {
        { IsComplteTask: true } => 0,
        { IsComplteSubTask: true } => 1,
        { StorageTaskItem.OrgId: TaskModuleManager._sealTaskId } => 4,
        { StorageTaskItem.OrgId: TaskModuleManager._dolphinTaskId } => 5,
        { StorageTaskItem: { } order } when order.RewardTypes.Contains((int)UserData.ResourceId.RareDecoCoin) => 3,
        _ => 2,
    };
}
