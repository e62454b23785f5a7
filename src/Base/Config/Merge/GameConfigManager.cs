/// <summary>
/// The tables of the merge board: things, their lines, boards, levels and the bag. What no row has reads null, 0 or -1; no
/// look-up loads or copies anything.
/// </summary>
public class GameConfigManager : Manager<GameConfigManager>
{
    const string Folder = "configs/merge";

    readonly Dictionary<int, TableTMatchItem> tMatchItems = [];
    readonly Dictionary<int, TableMergeItem> items = [];
    readonly Dictionary<int, TableChoiceChest> chests = [];
    readonly Dictionary<int, TableMergeLine> lines = [];
    readonly Dictionary<int, List<TableMergeItem>> itemsOfLine = [];
    readonly Dictionary<int, List<TableMergeItem>> sourcesOfLine = [];
    readonly Dictionary<int, List<int>> relatedLines = [];
    readonly Dictionary<int, TableHamsterRequest> requests = [];

    public IReadOnlyList<TableMergeItem> MergeItemList { get; private set; } = [];
    public IReadOnlyList<TableMergeLine> MergeLineList { get; private set; } = [];

    /// <summary>What lies on a new board, cell by cell from the bottom left.</summary>
    public IReadOnlyList<TableBoardGrid> BoardGridList { get; private set; } = [];

    /// <summary>The same for the second board.</summary>
    public IReadOnlyList<TableZaBoardGrid> ZirerArBoardGridList { get; private set; } = [];
    public IReadOnlyList<TableLevel> LevelList { get; private set; } = [];
    public IReadOnlyList<TableLevel> ZirerArLevelList { get; private set; } = [];
    public IReadOnlyList<TableBag> BagList { get; private set; } = [];
    public IReadOnlyList<TableHamsterRequest> HamsterRequestList { get; private set; } = [];

    /// <summary>Reads all tables anew.</summary>
    public void InitConfigs()
    {
        var tables = TableManager.Instance;
        tables.InitLocation(Folder);
        tMatchItems.Refill(tables.GetTable<TableTMatchItem>());
        items.Refill(MergeItemList = tables.GetTable<TableMergeItem>());
        lines.Refill(MergeLineList = tables.GetTable<TableMergeLine>());
        BoardGridList = tables.GetTable<TableBoardGrid>();
        chests.Refill(tables.GetTable<TableChoiceChest>());
        LevelList = tables.GetTable<TableLevel>();
        BagList = tables.GetTable<TableBag>();
        requests.Refill(HamsterRequestList = tables.GetTable<TableHamsterRequest>());
        ZirerArLevelList = tables.GetNamedTable<TableLevel>("zalevel");
        ZirerArBoardGridList = tables.GetNamedTable<TableZaBoardGrid>("zaboardgrid");
        GroupItems();
        RelateLines();
        FindSources();
    }

    /// <summary>What an id of a thing stands for; null when it is no thing of the board.</summary>
    public TableMergeItem? GetItemConfig(int id) => items.GetValueOrDefault(id);
    public TableMergeLine? GetMergeLine(int id) => lines.GetValueOrDefault(id);
    public TableTMatchItem? GetTMatchItemConfig(int id) => tMatchItems.GetValueOrDefault(id);
    public TableChoiceChest? GetChoiceChest(int id) => chests.GetValueOrDefault(id);

    /// <summary>The things of a line by level.</summary>
    public IReadOnlyList<TableMergeItem>? GetMergeInLineItems(int line) => itemsOfLine.GetValueOrDefault(line);

    /// <summary>The special things that belong to a line or to its relatives, the cheapest first.</summary>
    public IReadOnlyList<TableMergeItem>? GetMergeResources(int line) => sourcesOfLine.GetValueOrDefault(line);

    /// <summary>The thing's own line and, once for each marker they share, the lines related to it; null for a line without markers.</summary>
    public IReadOnlyList<int>? GetMergeReLine(TableMergeItem? item) => item == null ? null : relatedLines.GetValueOrDefault(item.in_line);

    public TableHamsterRequest? GetRequestData(int id) => requests.GetValueOrDefault(id);
    public int GetRequestDataLength() => HamsterRequestList.Count;
    public int GetRequestValueLength(int id) => GetRequestData(id)?.request.Length ?? 0;
    public int GetRequestValueByIndex(int id, int index) => GetRequestData(id)?.request is { } values && index >= 0 && index < values.Length ? values[index] : -1;

    /// <summary>The request that comes before all others.</summary>
    public TableHamsterRequest? GetFirstRequest()
    {
        for (var i = 0; i < HamsterRequestList.Count; i++)
            if (HamsterRequestList[i].first_group)
                return HamsterRequestList[i];
        return null;
    }

    /// <summary>A request drawn by weight from those that are not left out; null when none remains.</summary>
    public TableHamsterRequest? RandomRequest(IReadOnlyCollection<int>? without = null)
    {
        bool IsIn(TableHamsterRequest row) => without?.Contains(row.id) != true;
        var drawn = Chance.Range(0, HamsterRequestList.Where(IsIn).Sum(row => row.weight));
        return HamsterRequestList.Where(IsIn).FirstOrDefault(row => (drawn -= row.weight) < 0) ?? HamsterRequestList.FirstOrDefault(IsIn);
    }

    void GroupItems()
    {
        itemsOfLine.Clear();
        foreach (var item in MergeItemList)
            itemsOfLine.Group(item.in_line, item);
        foreach (var group in itemsOfLine.Values)
            group.Sort((one, other) => one.level.CompareTo(other.level));
    }

    void RelateLines()
    {
        relatedLines.Clear();
        foreach (var line in lines.Values)
            if (line.re_line.Length > 0)
            {
                var related = relatedLines[line.id] = [line.id];
                foreach (var other in lines.Values)
                    foreach (var marker in line.re_line)
                        if (other != line && Array.IndexOf(other.re_line, marker) >= 0)
                            related.Add(other.id);
            }
    }

    void FindSources()
    {
        sourcesOfLine.Clear();
        foreach (var line in itemsOfLine.Keys)
        {
            var sources = sourcesOfLine[line] = [];
            if (!relatedLines.TryGetValue(line, out var related))
                continue;
            foreach (var id in related)
                foreach (var output in lines[id].output)
                    if (GetItemConfig(output) is { isSpecial: true } item)
                        sources.Add(item);
            sources.Sort((one, other) => one.price.CompareTo(other.price));
        }
    }
}
