/// <summary>The chain of written orders, each of which waits for others to be filled, and what keeps a save's orders sound.</summary>
public partial class TaskModuleManager
{
    const int ChainStart = -1;

    /// <summary>Up to this level, a new one may bring written orders at once. Later ones come with the next start.</summary>
    const int LastLevelWithOrders = 3;

    /// <summary>As many of the last filled orders are asked what a new level lets follow them.</summary>
    const int OrdersLookedBack = 5;

    /// <summary>Wanted instead of a thing that no table knows.</summary>
    const int Replacement = 101107;

    /// <summary>Brings the orders of a save up to date. Runs once the board and the tables are there, at every loading.</summary>
    public void Init()
    {
        InitTask();
        InitDynamicTask();
        CreateEasyTask();
        FixUnLockTask();
        FixNullMergeTask();
        FixOutgrownTask();
    }

    /// <summary>Gives a new player the first orders of the chain.</summary>
    public void InitTask()
    {
        if (StorageTaskGroup.IsInitTask)
        {
            RefreshLevelUpUnLockTask();
            return;
        }
        AddTask(Written.GetReferenceList(ChainStart));
        StorageTaskGroup.IsInitTask = true;
    }

    public void AddTask(IEnumerable<TableTask>? configs)
    {
        foreach (var row in configs ?? [])
            AddTask(row);
    }

    /// <summary>Lays a written order on the table; what it asks and pays depends on whether the player ever paid.</summary>
    public StorageTaskItem? AddTask(TableTask? row)
    {
        if (row == null)
            return null;
        var order = new StorageTaskItem { Id = row.id, OrgId = row.id, Type = row.type, HeadIndex = HeadOf(row.headId) };
        if (AdConfigHandle.Instance.GetUserTaskType() == (int)UserTaskType.Pay)
        {
            (order.IsHard, order.DogCookiesNum, order.Assist) = (row.pay_hardTask == 1, row.pay_dogCookiesNum, row.pay_assist);
            Write(order, row.pay_itemId, row.pay_itemNum, row.pay_rewardType, row.pay_rewardNum);
        }
        else
        {
            (order.IsHard, order.DogCookiesNum, order.Assist) = (row.free_hardTask == 1, row.free_dogCookiesNum, row.free_assist);
            Write(order, row.free_itemId, row.free_itemNum, row.free_rewardType, row.free_rewardNum);
        }
        CurTaskList.Add(order);
        return order;
    }

    /// <summary>The orders that can come now that this one is filled; null when none ever follows it.</summary>
    public List<TableTask>? GetUnLockTasks(int id) => Written.GetReferenceList(id)?.Where(CanCome).ToList();

    /// <summary>Lays the orders on the table that the last filled ones and the new level let come.</summary>
    public void RefreshLevelUpUnLockTask()
    {
        if (Level > LastLevelWithOrders)
            return;
        var before = CurTaskList.Count;
        foreach (var id in StorageTaskGroup.CompletedTaskIds.Keys.TakeLast(OrdersLookedBack).Reverse())
            AddTask(GetUnLockTasks(id)?.Where(static row => row.refreshLevel != 0));
        if (CurTaskList.Count > before)
            EventDispatcher.Instance.DispatchEvent(MergeEvent.LEVELUP_TASK_REFRESH);
    }

    /// <summary>Adds what should have followed a filled order and is not there.</summary>
    public void FixUnLockTask()
    {
        foreach (var id in StorageTaskGroup.CompletedTaskIds.Keys.Reverse())
            if (Written.GetTableTaskConfig(id) is { jumpDynamic: not 1 })
                foreach (var row in GetUnLockTasks(id) ?? [])
                {
                    Log.Info($"UnLockTask comID={id}, newTask{row.id}");
                    AddTask(row);
                }
    }

    /// <summary>
    /// Lets no order ask for a thing that the tables do not know. It sleeps as it was, and is back with tables that know all of it unless
    /// it was filled meanwhile.
    /// </summary>
    public void FixNullMergeTask()
    {
        foreach (var order in StorageTaskGroup.Asleep.ToList())
        {
            var place = CurTaskList.FindIndex(one => one.Id == order.Id);
            if (place >= 0 && AsksForUnknown(order))
                continue;
            StorageTaskGroup.Asleep.Remove(order);
            if (place >= 0)
                CurTaskList[place] = order;
        }
        foreach (var order in CurTaskList)
        {
            if (AsksForUnknown(order))
                StorageTaskGroup.Asleep.Add(order.Copy());
            for (var i = 0; i < order.ItemIds.Count; i++)
            {
                if (Thing(order.ItemIds[i]) != null)
                    continue;
                Log.Error($"FixUnllMerge taskId={order.ItemIds[i]}, index{i}");
                order.ItemIds[i] = Replacement;
                if (i < order.ItemNums.Count)
                    order.ItemNums[i] = 1;
            }
        }

        static bool AsksForUnknown(StorageTaskItem order) => order.ItemIds.Exists(static id => Thing(id) == null);
    }

    /// <summary>Lets an order that has waited since older tables ask for the next thing of its line, where the player's tools drop nothing so small any more.</summary>
    void FixOutgrownTask()
    {
        var have = MergeManager.Instance.Owned.Select(static item => item.Id).ToHashSet();
        foreach (var order in CurTaskList)
            for (var i = 0; i < order.ItemIds.Count; i++)
                while (Thing(order.ItemIds[i]) is { next_level: > 0 } thing && !have.Contains(thing.id) && BoardSense.IsOutgrown(thing, have))
                    order.ItemIds[i] = thing.next_level;
    }

    bool CanCome(TableTask row) =>
        !IsCompleteTask(row.id)
            && row.refreshLevel <= Level
            && row.frontTaskIds.All(IsCompleteTask)
            && GetCurTaskItem(row.id) == null;

    int HeadOf(int written) => written >= 1 ? written : RandomHeadIndex();

    static void Write(StorageTaskItem order, int[] itemIds, int[] itemNums, int[] rewardTypes, int[] rewardNums)
    {
        order.ItemIds.AddRange(itemIds);
        order.ItemNums.AddRange(itemNums);
        order.RewardTypes.AddRange(rewardTypes);
        order.RewardNums.AddRange(rewardNums);
    }
}
