/// <summary>Small orders that keep the player moving: easy ones when all others are hard, quick ones for things that lie idle on the board.</summary>
public partial class TaskModuleManager
{
    bool HaveReadilyTask => CurTaskList.Exists(static order => order.Type == (int)TaskType.Readily);

    /// <summary>Lays an easy order on the table.</summary>
    public StorageTaskItem? AddEasyTask(TableEasyTaskList? config)
    {
        if (config == null)
            return null;
        var order = new StorageTaskItem
        {
            Id = config.id,
            OrgId = config.id,
            HeadIndex = HeadOf(config.headId),
            Type = (int)TaskType.Easy,
            DogCookiesNum = config.dogCookiesNum,
            Assist = config.assist,
        };
        Write(order, config.itemId, config.itemNum, config.rewardType, config.rewardNum);
        CurTaskList.Add(order);
        return order;
    }

    /// <summary>Brings easy orders when only hard ones are left, if the last ones came long enough ago.</summary>
    void CreateEasyTask()
    {
        UpdateTaskCurrentDayTime();
        if (CurTaskList.Count == 0 || CurTaskList.Exists(static order => !order.IsHard))
            return;
        var (now, pace) = (ServerSeconds, Written.easyTask);
        if (!Utils.IsSameDay(StorageTaskGroup.RefreshEasyTime, now) || StorageTaskGroup.RefreshEasyTime > now)
            StorageTaskGroup.RefreshEasyTime = 0;
        if (now - StorageTaskGroup.RefreshEasyTime < pace.refresh_interval * 60L || StorageTaskGroup.CompleteTaskNum >= pace.max_task_num)
            return;
        StorageTaskGroup.RefreshEasyTime = now;
        var made = new List<StorageTaskItem>();
        for (var i = 0; i < pace.refresh_num; i++)
            if (AddEasyTask(CommonUtils.RandomPickOne(Written.GetEasyTaskList(Level))) is { } order)
            {
                order.Id = NextId();
                ReportNews(order, withThings: false);
                made.Add(order);
            }
        Show(made);
    }

    /// <summary>Now and then begins a small run of quick orders, one after the other.</summary>
    void CreateReadilyTask()
    {
        var save = StorageTaskGroup;
        if (Pace is not { } pace || Level < pace.readily_open)
            return;
        if (!Utils.IsSameDay(save.ReadilyTime, ServerSeconds))
        {
            save.RefreshEasyTime = 0;
            save.ReadilyRefreshNum = 0;
            save.ReadilyRecordsTime = 0;
            save.ReadilyCompleteNum = 0;
            save.ReadilyTime = ServerSeconds;
        }
        var room = pace.readily_daymax - save.ReadilyStorageNum - save.ReadilyRefreshNum;
        if (save.ReadilyCompleteNum >= pace.readily_taskmax || room <= 0)
            return;
        save.ReadilyRecordsTime += _repeatRate;
        if (save.ReadilyRecordsTime < pace.readily_time * 60L)
            return;
        save.ReadilyRecordsTime = 0;
        var most = Math.Min(room, pace.readily_randomnum);
        if (HaveReadilyTask || GetNormalTaskNum(isFilterHard: true) > pace.readily_normaltasknum || most < 1)
            return;
        var count = Chance.Range(1, most + 1);
        if (AddReadilyTask() is not { } order)
            return;
        save.ReadilyRefreshNum++;
        save.ReadilyStorageNum += count - 1;
        Show([order]);
    }

    /// <summary>The next quick order of a run, after one was filled.</summary>
    StorageTaskItem? NextReadilyTask()
    {
        if (StorageTaskGroup.ReadilyStorageNum < 1)
            return null;
        StorageTaskGroup.ReadilyStorageNum--;
        StorageTaskGroup.ReadilyRefreshNum++;
        return AddReadilyTask();
    }

    /// <summary>Asks for the two dearest things that lie about and that nobody wants.</summary>
    internal StorageTaskItem? AddReadilyTask()
    {
        var wanted = CurTaskList.SelectMany(static order => order.ItemIds).Select(Thing).OfType<TableMergeItem>().Select(static thing => thing.in_line).ToHashSet();
        if (wanted.Count == 0 || MergeManager.Instance.MergeBoardID != (int)MergeBoardEnum.Main)
            return null;
        TableMergeItem[] idle = [.. MergeManager.Instance.storageBoard.Items
            .Where(static item => item is { Id: > 0, State: (int)MergeItemStatus.open }).Select(static item => Thing(item.Id)).OfType<TableMergeItem>()
            .Where(thing => !MergeConfigManager.Instance.IsCanProductItem(thing)
                && !wanted.Contains(thing.in_line)
                && IsUnLockMergeLine(thing.in_line)
                && Rules.CanReadilyTask(thing))
            .OrderByDescending(static thing => thing.price).Take(MostThings)];
        if (idle.Length == 0)
            return null;
        var id = NextId();
        var order = new StorageTaskItem { Id = id, OrgId = id, HeadIndex = RandomHeadIndex(), Type = (int)TaskType.Readily };
        foreach (var thing in idle)
        {
            order.ItemIds.Add(thing.id);
            order.ItemNums.Add(1);
            PayFor(order, Rules.GetAdaptReward(thing.id));
        }
        order.DogCookiesNum = Rules.ConvertDogReward(idle.Sum(static thing => thing.price));
        CurTaskList.Add(order);
        ReportNews(order);
        Log.Info($"[Dynamic] 生成爽单任务 {order.Id}");
        return order;
    }

    /// <summary>Adds what a thing pays to the order's reward of that kind. One without a price still pays a coin.</summary>
    static void PayFor(StorageTaskItem order, TableAdaptReward? pay)
    {
        var (type, count) = (pay?.reward_type is { } kind and not 0 ? kind : CoinReward, pay?.reward_num ?? 1);
        if (order.RewardTypes.IndexOf(type) is >= 0 and var known)
        {
            order.RewardNums[known] += count;
            return;
        }
        order.RewardTypes.Add(type);
        order.RewardNums.Add(count);
    }
}
