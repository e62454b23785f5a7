/// <summary>
/// What somebody sees who looks at the board and knows the game: what the orders still lack, what lies there, and who can make
/// what. Whoever plays by himself, with windows or without, finds his next move here.
/// </summary>
public static class BoardSense
{
    static MergeManager Board => MergeManager.Instance;
    static TaskModuleManager Orders => TaskModuleManager.Instance;
    static GameConfigManager Tables => GameConfigManager.Instance;

    /// <summary>A thing on the board.</summary>
    public readonly record struct Cell(int Index, StorageMergeItem Item, TableMergeItem Row);

    public static List<Cell> Cells(Predicate<StorageMergeItem> isWanted)
    {
        // Whoever plays by himself looks here many times for each move.
        var (cells, items, tables) = (new List<Cell>(), Board.storageBoard.Items, Tables);
        for (var i = 0; i < items.Count; i++)
            if (items[i] is { Id: > 0 } item && isWanted(item))
                cells.Add(new(i, item, tables.GetItemConfig(item.Id)!));
        return cells;
    }

    /// <summary>All that the orders ask for, and how often.</summary>
    public static Dictionary<int, int> AskedByOrders() => Orders.CurTaskList.SelectMany(static order => order.ItemIds).CountBy(static id => id).ToDictionary();

    /// <summary>What orders and events ask for.</summary>
    public static Dictionary<int, int> Asked() => Orders.CurTaskList.SelectMany(static order => order.ItemIds).Concat(BoardMarks.Instance.Missing).CountBy(static id => id).ToDictionary();

    /// <summary>The first thing of an order that the board does not hold in the number it asks for; null when all is there.</summary>
    public static TableMergeItem? NextNeeded(StorageTaskItem order)
    {
        var have = Board.GetMergeItemCounts();
        return TaskModuleManager.GetTaskDemands(order).Where(need => have.GetValueOrDefault(need.Key) < need.Value).Select(static need => Tables.GetItemConfig(need.Key)).FirstOrDefault();
    }

    /// <summary>The things of which the board holds more than that.</summary>
    public static HashSet<int> Spare(Dictionary<int, int> asked) =>
        [.. Board.GetMergeItemCounts().Where(have => have.Value > asked.GetValueOrDefault(have.Key)).Select(static have => have.Key)];

    /// <summary>What orders and events lack, beginning with the order that lacks the least, and then what makes these things.</summary>
    /// <param name="urgency">How much an order matters more than the others; the most urgent comes before the nearest.</param>
    public static IEnumerable<TableMergeItem> Wanted(Func<StorageTaskItem, double>? urgency = null)
    {
        var have = Board.GetMergeItemCounts();
        TableMergeItem[] missing = [.. Orders.CurTaskList
            .Select(order => (Urgency: urgency?.Invoke(order), Missing: TaskModuleManager.GetTaskDemands(order)
                .SelectMany(need => Enumerable.Repeat(Tables.GetItemConfig(need.Key)!, Math.Max(0, need.Value - have.GetValueOrDefault(need.Key)))).ToList()))
            .OrderByDescending(static order => order.Urgency).ThenBy(static order => order.Missing.Sum(static row => row.price)).SelectMany(static order => order.Missing)
            .Concat(BoardMarks.Instance.Missing.Where(id => !have.ContainsKey(id)).Select(static id => Tables.GetItemConfig(id)!)).Distinct()];
        return missing.Concat(missing.SelectMany(static thing => Tables.MergeItemList.Where(row => Gives(row, thing))).Distinct());
    }

    /// <summary>The thing can come of what a producer drops now. The better the producer, the fewer small things leave it, and in the frenzy fewer still.</summary>
    public static bool Gives(TableMergeItem producer, TableMergeItem thing) => Drops(producer, thing, thing.level - (MergeManager.IsInFrenzy(producer) ? 1 : 0));

    static bool Drops(TableMergeItem producer, TableMergeItem thing, int most) =>
        producer.output.Any(id => Tables.GetItemConfig(id) is { } output && output.in_line == thing.in_line && output.level <= most);

    /// <summary>There are tools for the line of a thing, but none of them drops anything so small, not even without the frenzy.</summary>
    /// <param name="have">What the player has.</param>
    public static bool IsOutgrown(TableMergeItem thing, IEnumerable<int> have)
    {
        var tools = have.Select(Tables.GetItemConfig).OfType<TableMergeItem>()
            .Where(tool => MergeConfigManager.Instance.IsEnergyProductItem(tool) && tool.output.Any(id => Tables.GetItemConfig(id)?.in_line == thing.in_line)).ToList();
        return tools.Count > 0 && !tools.Exists(tool => Drops(tool, thing, thing.level));
    }

    /// <summary>A tap would bring something out of it now.</summary>
    public static bool CanGive(Cell cell)
    {
        Board.RefreshMaxStoreCount(cell.Index);
        return MergeConfigManager.Instance.IsCanProductItem(cell.Row)
            && Board.GetLeftActiveTime(cell.Index) == 0
            && Board.GetLeftProductCount(cell.Index) > 0
            && MergeManager.CanPayProduct(cell.Row);
    }

    /// <summary>The producers that can give something, the best first.</summary>
    public static List<Cell> Ready() =>
        [.. Cells(static item => item.State == (int)MergeItemStatus.open).Where(static cell => CanGive(cell)).OrderByDescending(static cell => cell.Row.level)];

    /// <summary>The one of them that leads to what is missing, by way of further producers too.</summary>
    public static Cell? Source(List<Cell> ready, Func<StorageTaskItem, double>? urgency = null) =>
        Wanted(urgency).Select(thing => ready.Find(cell => Gives(cell.Row, thing))).Where(static cell => cell.Item != null).Select(static cell => (Cell?)cell).FirstOrDefault();
}
