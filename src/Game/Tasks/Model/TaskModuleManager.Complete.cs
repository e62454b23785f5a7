/// <summary>
/// The moment in which an order is filled. All that counts happens at once: the things leave the board, the player is paid,
/// and the next orders are there. What flies afterwards only shows it, so nothing is lost or paid twice, whatever cuts the
/// show short.
/// </summary>
public partial class TaskModuleManager
{
    /// <summary>So many of the first and of the last filled orders stay in the save. A program from before counts them to see what is open.</summary>
    const int RememberedOrders = 500;

    /// <summary>Orders that testers may fill with nothing.</summary>
    public Dictionary<int, int> debugCompleteTaskIds { get; } = [];

    /// <summary>The card whose order is being shown as filled, or null. No other one can be filled meanwhile.</summary>
    public MergeTaskTipsItem? CurMergeTask { get; set; }

    public bool IsDebugCompleteTask(int taskId) => !ConfigurationController.Instance.IsRelease && debugCompleteTaskIds.ContainsKey(taskId);

    /// <summary>What an order asks for, each thing once.</summary>
    public static Dictionary<int, int> GetTaskDemands(StorageTaskItem taskItem)
    {
        var demands = new Dictionary<int, int>();
        foreach (var (id, count) in taskItem.ItemIds.Zip(taskItem.ItemNums))
            demands[id] = demands.GetValueOrDefault(id) + count;
        return demands;
    }

    /// <summary>Fills the order of a card and shows it. Answers the orders that follow; null when it cannot be filled now.</summary>
    public List<StorageTaskItem>? CompleteTask(MergeTaskTipsItem tipsItem)
    {
        if (CurMergeTask.Exists() || tipsItem.StorageTaskItem is not { } order)
            return null;
        // The card stays as it is while its things leave the board.
        CurMergeTask = tipsItem;
        if (FillOrder(order) is { } filled)
        {
            new OrderShow(tipsItem, filled).Begin();
            return filled.FollowUps;
        }
        CurMergeTask = null;
        tipsItem.RefreshView(-1, isInit: false);
        return null;
    }

    /// <summary>Fills an order: takes all its things off the board and pays. If anything is missing, nothing happens, and the answer is null.</summary>
    public FilledOrder? FillOrder(StorageTaskItem taskItem)
    {
        var (board, demands) = (MergeManager.Instance, GetTaskDemands(taskItem));
        var hasAll = demands.Count == 0 || board.MergeBoardID == (int)MergeBoardEnum.Main && board.IsEnoughCount(demands);
        if (!CurTaskList.Contains(taskItem) || !hasAll && !IsDebugCompleteTask(taskItem.Id))
            return null;
        var cells = hasAll ? board.GetTaskCompleteItemIndex(demands) ?? [] : [];
        var filled = new FilledOrder(taskItem, [.. cells.Select(cell => (cell, board.GetBoardItem(cell)!.Id))], [])
        {
            Extras = [.. OrderExtras.Instance.With(taskItem)],
        };
        CountFilled(taskItem);
        if (cells.Count > 0)
            board.Consume(demands);
        Pay(filled);
        filled.FollowUps.AddRange(CompleteTask(taskItem) ?? []);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFinishTask, NameOf(taskItem), string.Join('_', filled.FollowUps.Select(static order => order.OrgId)));
        foreach (var thing in demands.Keys.Select(Thing).OfType<TableMergeItem>())
            GameBIManager.Instance.SendMergeEvent(new(MergeEventType.MergeItemChangeMainTaskUse, thing) { isChange = true, extras = new() { ["task_id"] = $"{taskItem.Id}" } });
        EventDispatcher.Instance.DispatchEventImmediately(new OrderFilled(filled));
        EventDispatcher.Instance.DispatchEvent(EventEnum.TASK_REFRESH);
        return filled;
    }

    /// <summary>Notes that an order was filled and lays on the table what follows it.</summary>
    public List<StorageTaskItem>? CompleteTask(StorageTaskItem taskItem)
    {
        CurTaskList.Remove(taskItem);
        StorageTaskGroup.CompletedTaskIds[taskItem.Id] = taskItem.Id;
        ForgetFilled();
        if (taskItem.Type == (int)TaskType.Readily)
            return NextReadilyTask() is { } next ? [next] : null;
        if (taskItem.Type == (int)TaskType.Normal)
            StorageTaskGroup.CompleteNormalNum++;
        return CompleteDynamicTask(taskItem) is { Count: > 0 } made ? made : Written.GetTableTaskConfig(taskItem.OrgId) is { jumpDynamic: not 1 } ? CompleteNormalTask(taskItem) : null;
    }

    /// <summary>
    /// Lets filled orders leave the save that nobody asks for: those that made themselves. The first and the last ones stay all the same,
    /// the chain among them, for the tables that know it may be others for a while.
    /// </summary>
    void ForgetFilled()
    {
        var filled = StorageTaskGroup.CompletedTaskIds;
        if (filled.Count < 3 * RememberedOrders)
            return;
        var kept = filled.Where((order, place) => place < RememberedOrders || place >= filled.Count - RememberedOrders || Written.GetTableTaskConfig(order.Key) != null).ToList();
        StorageTaskGroup.ForgottenNum += filled.Count - kept.Count;
        filled.Clear();
        foreach (var (id, value) in kept)
            filled.Add(id, value);
    }

    /// <summary>Goes on with the chain.</summary>
    List<StorageTaskItem>? CompleteNormalTask(StorageTaskItem taskItem)
    {
        if (GetUnLockTasks(taskItem.Id) is not { Count: > 0 } rows)
            return null;
        var orders = rows.ConvertAll(row => AddTask(row)!);
        orders.ForEach(static order => ReportNews(order));
        return orders;
    }

    void CountFilled(StorageTaskItem order)
    {
        UpdateTaskCurrentDayTime();
        StorageTaskGroup.CompleteTaskNum++;
        if ((TaskType)order.Type is TaskType.Normal or TaskType.Easy or TaskType.Dynamic)
            StorageTaskGroup.DailyCompleteNum++;
        if ((TaskType)order.Type is TaskType.Normal or TaskType.Dynamic)
            StorageTaskGroup.ReadilyCompleteNum++;
    }

    static void Pay(FilledOrder filled)
    {
        foreach (var (id, count) in filled.Order.RewardTypes.Zip(filled.Order.RewardNums))
        {
            UserData.Instance.AddRes(id, count, new(ItemChangeReason.MainTaskReward), isEvent: false);
            if (id == CoinReward)
                Saved.Home.TotalDecoCoin += count;
        }
        foreach (var (extra, count) in filled.Extras)
        {
            UserData.Instance.AddRes(extra.Id, count, new(extra.Reason), isEvent: false);
            for (var i = 0; extra.Told is { } told && i < count; i++)
                GameBIManager.Instance.SendMergeEvent(new() { MergeEventType = told, itemAId = extra.Id, isChange = true });
        }
    }
}
