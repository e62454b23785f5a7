/// <summary>
/// Orders that make themselves, once the chain has come far enough. A long list says what each is worth, and the lines that
/// the player knows what it asks for. Those that are hard wait in a queue while there are enough of them.
/// </summary>
public partial class TaskModuleManager
{
    /// <summary>How far a list that is used up steps back, to go on from there.</summary>
    const int _backNormalIndex = 50, _backSpecialIndex = 10;

    const int CoinReward = (int)UserData.ResourceId.Coin;

    /// <summary>Whether orders make themselves yet.</summary>
    public bool IsOpenDynamicTask() => Pace is { } pace && IsCompleteTask(pace.dynamic_open);

    public bool IsCompleteAllNormalTask() => Rules.IsNormalTaskEnd(StorageTaskGroup.DynamicNormalId);
    public bool IsCompleteAllSpecialTask() => Rules.IsSpecialTaskEnd(StorageTaskGroup.DynamicSpecialId);

    /// <summary>Finds the player's place in the lists and begins to look after the orders.</summary>
    public void InitDynamicTask()
    {
        InitDynamicIndex();
        Repeat(nameof(InvokeUpdate), 0, _repeatRate, InvokeUpdate);
    }

    /// <summary>The next ordinary order of the list, or a hard one that has waited.</summary>
    public StorageTaskItem? CreateNormalTask()
    {
        var rows = Rules.NormalTasks;
        // Nothing but hard rows may be left; then an easy order helps out.
        for (var tries = 0; tries < rows.Count; tries++)
        {
            if (StorageTaskGroup.DynamicNormalIndex >= rows.Count)
                StorageTaskGroup.DynamicNormalIndex = Math.Max(0, rows.Count - _backNormalIndex);
            var row = rows[StorageTaskGroup.DynamicNormalIndex];
            if (CreateHardTaskByCache() is { } waited)
                return waited;
            if (row.ishardTask != 1 || CanCreateHardTask())
                return CreateNormalTask(row);
            if (!StorageTaskGroup.HardTaskCacheQueue.Contains(row.id))
                StorageTaskGroup.HardTaskCacheQueue.Add(row.id);
            StorageTaskGroup.DynamicNormalIndex++;
            Log.Info($"[Dynamic] 困难任务不可生成  [缓存] {row.id}");
        }
        return DynamicEasyTask();
    }

    /// <summary>An order of this row. A line that is about to be introduced goes first and leaves the row for later.</summary>
    public StorageTaskItem? CreateNormalTask(TableFreeNormalTask taskConfig)
    {
        var known = GetMergeLine(isNormal: true, filterPreProduct: true);
        if (PreProduct(known, isNormal: true) is { } introduction)
            return introduction;
        StorageTaskGroup.DynamicNormalId = Math.Max(taskConfig.id, StorageTaskGroup.DynamicNormalId);
        var hard = DynamicHardTask(taskConfig);
        StorageTaskGroup.DynamicNormalIndex++;
        if (hard != null)
            return hard;
        var lines = GetMergeLineWeight(known);
        lines.RemoveAll(line => line.min_price > taskConfig.price * 100);
        if (lines.Count == 0 || RepeatedFiltration(lines, isNormal: true) is not { Count: > 0 } rested)
            return DynamicEasyTask();
        foreach (var line in rested)
            if (PreProduct(line.mergeline_id, isNormal: true, filterPreProduct: true) is { } first)
                return first;
        return FillNormalItem(taskConfig, lines);
    }

    /// <summary>The next order for special things; none while the player knows no line of them that has rested.</summary>
    public StorageTaskItem? CreateSpecialTask()
    {
        var known = GetMergeLine(isNormal: false, filterPreProduct: true);
        var (lines, rows) = (GetMergeLineWeight(known), Rules.SpecialTasks);
        if (lines.Count == 0 || rows.Count == 0)
            return null;
        if (PreProduct(known, isNormal: false) is { } introduction)
            return introduction;
        if (StorageTaskGroup.DynamicSpecialIndex >= rows.Count)
            StorageTaskGroup.DynamicSpecialIndex = Math.Max(0, rows.Count - _backSpecialIndex);
        var row = rows[StorageTaskGroup.DynamicSpecialIndex++];
        StorageTaskGroup.DynamicSpecialId = Math.Max(row.id, StorageTaskGroup.DynamicSpecialId);
        if (RepeatedFiltration(lines, isNormal: false) is not { Count: > 0 } rested)
            return null;
        var line = PickLine(rested);
        return PreProduct(line.mergeline_id, isNormal: true, filterPreProduct: true) ?? FillSpecialItem(row, line);
    }

    /// <summary>An order that begins with the line that a hard row names; none if another hard one does already.</summary>
    public StorageTaskItem? DynamicHardTask(TableFreeNormalTask taskConfig)
    {
        if (taskConfig is not { ishardTask: 1, hard_line: not 0 and var wanted }
            || !IsUnlockMergeLine(UnlockOf(wanted), isNormal: true, checkTaskType: true) || IsRunning(wanted)
            || CurTaskList.Exists(order => order.IsHard && order.ItemIds is [var first, ..] && Thing(first)?.in_line == wanted))
            return null;
        var lines = GetMergeLineWeight(GetMergeLine(isNormal: true, filterPreProduct: true));
        return lines.Count == 0 ? null : FillNormalItem(taskConfig, lines, Rules.GetMergeLineWeight(Level).FirstOrDefault(line => line.mergeline_id == wanted));
    }

    /// <summary>Now and then gives the hard order that has waited longest its turn. The list stays where it is.</summary>
    StorageTaskItem? CreateHardTaskByCache()
    {
        var queue = StorageTaskGroup.HardTaskCacheQueue;
        if (queue.Count == 0 || !CanCreateHardTask())
            return null;
        var drawn = Chance.Range(0, 101);
        if (drawn > Rules.GetTaskNum(Level)?.hardTask_Refresh_Weight)
        {
            Log.Info($"[Dynamic] 困难任务缓存生成 失败 随机数: {drawn}");
            return null;
        }
        var id = queue[0];
        if (Rules.NormalTasks.FirstOrDefault(row => row.id == id) is not { } waited)
        {
            queue.RemoveAt(0);
            return null;
        }
        Log.Info($"[Dynamic] 困难任务缓存生成 {id}");
        var index = StorageTaskGroup.DynamicNormalIndex;
        var order = CreateNormalTask(waited);
        StorageTaskGroup.DynamicNormalIndex = index;
        if (order != null)
            queue.Remove(id);
        return order;
    }

    /// <summary>Helps out where the lists give nothing: an easy order that counts as an ordinary one.</summary>
    StorageTaskItem? DynamicEasyTask()
    {
        if (AddEasyTask(CommonUtils.RandomPickOne(Written.GetEasyTaskList(Level))) is not { } order)
            return null;
        (order.Id, order.Type) = (NextId(), (int)TaskType.Dynamic);
        Log.Info($"[Dynamic] 生成简单 {order.Id}");
        ReportNews(order, withThings: false);
        return order;
    }

    /// <summary>Where a new player enters the lists, by level; a save that has a place keeps it, unless it lags behind.</summary>
    void InitDynamicIndex()
    {
        var save = StorageTaskGroup;
        if (save is { DynamicNormalId: > 0, DynamicSpecialId: > 0 })
        {
            if (!IsCompleteAllNormalTask() && Rules.GetNormalIndexById(save.DynamicNormalId) is var normal && save.DynamicNormalIndex < normal)
                save.DynamicNormalIndex = normal + 1;
            if (!IsCompleteAllSpecialTask() && Rules.GetSpecialIndexById(save.DynamicSpecialId) is var special && save.DynamicSpecialIndex < special)
                save.DynamicSpecialIndex = special + 1;
            return;
        }
        if (Rules.GetAdaptRules(Level) is not { } entry)
            return;
        (save.DynamicNormalId, save.DynamicSpecialId) = (entry.normalTaskId, entry.specialTaskId);
        save.DynamicNormalIndex = Math.Max(0, Rules.GetNormalIndexById(entry.normalTaskId));
        save.DynamicSpecialIndex = Math.Max(0, Rules.GetSpecialIndexById(entry.specialTaskId));
    }

    /// <summary>Tells the analytics of a new order, and what it asks for.</summary>
    static void ReportNews(StorageTaskItem order, bool withThings = true) => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventAppearTask,
        NameOf(order), withThings ? string.Concat(order.ItemIds.Zip(order.ItemNums, static (id, count) => $"{id}:{count} ")) : null);

    static string NameOf(StorageTaskItem order) => $"{order.OrgId}_{order.Type}";
}
