/// <summary>Which lines an order may ask for: those that the player knows, and best one that no other order asks for now.</summary>
public partial class TaskModuleManager
{
    /// <summary>The lines of all things that are asked for.</summary>
    readonly HashSet<int> _allItemsMergeLines = [];

    /// <summary>The lines of the first thing of each order.</summary>
    readonly HashSet<int> _itemOnceMergeLines = [];

    /// <summary>How many things of each line are asked for.</summary>
    readonly OrderedDictionary<int, int> _dicMergeLineNums = [];

    /// <summary>Those of one kind that are asked for least.</summary>
    readonly List<int> _itemLessMergeLines = [];

    /// <summary>Whether orders may ask for a line: the player has had something of it, and its place in the village is mended.</summary>
    public bool IsUnlockMergeLine(TableMergeLineUnlock? unlock, bool isNormal, bool checkTaskType) =>
        unlock != null && (!checkTaskType || IsOfKind(unlock, isNormal))
        && Thing(unlock.unlock_mergeid) is { } first && GameConfigManager.Instance.GetMergeLine(first.in_line)?.output is { } line
        && line.SkipWhile(id => id != unlock.unlock_mergeid).Any(MergeManager.Instance.IsGetItem)
        && (unlock.unlock_decoid == 0 || DecoManager.Instance.IsOwnedNode(unlock.unlock_decoid));

    public bool IsUnLockMergeLine(int id) => IsUnlockMergeLine(UnlockOf(id), isNormal: true, checkTaskType: false);

    /// <summary>The lines that orders of a kind may ask for.</summary>
    /// <param name="filterPreProduct">Leaves out those that are being introduced.</param>
    public List<TableMergeLineUnlock> GetMergeLine(bool isNormal, bool filterPreProduct) =>
        [.. Rules._mergeLineUnlocks.Where(unlock => IsUnlockMergeLine(unlock, isNormal, checkTaskType: true) && !(filterPreProduct && IsRunning(unlock.mergeline_id)))];

    /// <summary>How often these lines are asked for at the player's level. Some may not be asked for at all.</summary>
    public static List<TableMergeLineWeight> GetMergeLineWeight(List<TableMergeLineUnlock> unlocks)
    {
        var weights = Rules.GetMergeLineWeight(Level);
        return [.. unlocks.Select(unlock => weights.FirstOrDefault(line => line.mergeline_id == unlock.mergeline_id)).OfType<TableMergeLineWeight>()];
    }

    /// <summary>
    /// Leaves out the lines that are asked for often enough; if that leaves none, those with which an order begins; if that
    /// does, too, takes those that are asked for least.
    /// </summary>
    /// <param name="taskItem">An order in the making, whose things count already.</param>
    public List<TableMergeLineWeight> RepeatedFiltration(List<TableMergeLineWeight> mergeWeight, bool isNormal, StorageTaskItem? taskItem = null)
    {
        CalculationCurTaskMergeLine(isNormal, taskItem);
        if (mergeWeight.FindAll(line => !_allItemsMergeLines.Contains(line.mergeline_id) || GetHaveMergeLineNum(line.mergeline_id) < line.appear_times) is { Count: > 0 } rested)
            return rested;
        if (mergeWeight.FindAll(line => !_itemOnceMergeLines.Contains(line.mergeline_id)) is { Count: > 0 } following)
            return following;
        var all = Rules.GetMergeLineWeight(Level);
        return [.. _itemLessMergeLines.Select(id => all.FirstOrDefault(line => line.mergeline_id == id)).OfType<TableMergeLineWeight>()];
    }

    int GetHaveMergeLineNum(int mergeId) => _dicMergeLineNums.GetValueOrDefault(mergeId);

    /// <summary>Draws a line that has rested and has nothing left to introduce it.</summary>
    TableMergeLineWeight? RandomMergeLineWeight(List<TableMergeLineWeight> unlockMergeLineWeights, StorageTaskItem? taskItem = null)
    {
        if (unlockMergeLineWeights.Count == 0)
            return null;
        var rested = RepeatedFiltration(unlockMergeLineWeights, isNormal: true, taskItem);
        rested.RemoveAll(line => CanProProduct(line.mergeline_id, isNormal: true, filterPreProduct: true));
        return rested.Count == 0 ? null : PickLine(rested);
    }

    static TableMergeLineWeight PickLine(List<TableMergeLineWeight> lines) => lines[Utils.RandomByWeight([.. lines.Select(static line => line.weight)])];

    static TableMergeLineUnlock? UnlockOf(int line) => Rules._mergeLineUnlocks.FirstOrDefault(unlock => unlock.mergeline_id == line);
    static bool IsOfKind(TableMergeLineUnlock unlock, bool isNormal) => unlock.task_type == (isNormal ? 1 : 2);

    /// <summary>Counts anew what all orders ask for.</summary>
    void CalculationCurTaskMergeLine(bool isNormal, StorageTaskItem? taskItem)
    {
        _allItemsMergeLines.Clear();
        _itemOnceMergeLines.Clear();
        _dicMergeLineNums.Clear();
        foreach (var order in taskItem == null ? CurTaskList : CurTaskList.Append(taskItem))
        {
            int[] lines = [.. order.ItemIds.Select(Thing).OfType<TableMergeItem>().Select(static thing => thing.in_line)];
            if (lines is [var first, ..])
                _itemOnceMergeLines.Add(first);
            _allItemsMergeLines.UnionWith(lines);
            foreach (var line in lines)
                _dicMergeLineNums[line] = GetHaveMergeLineNum(line) + 1;
        }
        int[] ofKind = [.. _dicMergeLineNums.Keys.Where(line => !IsRunning(line) && UnlockOf(line) is { } unlock && IsOfKind(unlock, isNormal))];
        _itemLessMergeLines.Clear();
        _itemLessMergeLines.AddRange(ofKind.Where(line => GetHaveMergeLineNum(line) == ofKind.Min(GetHaveMergeLineNum)));
    }
}
