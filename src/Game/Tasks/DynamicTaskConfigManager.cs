/// <summary>
/// The tables by which orders are made up. Players who have paid get other lists than those who have not; bands are
/// chosen by their upper bounds, and the last one has none.
/// </summary>
public class DynamicTaskConfigManager : Manager<DynamicTaskConfigManager>
{
    const string Folder = "configs/task";

    readonly Dictionary<int, TableAdaptReward> adaptRewards = [];
    readonly Dictionary<int, List<ReadilyTaskData>> readilyTasks = [];

    List<List<TableMergeLineWeight>> mergeLineWeights = [];
    IReadOnlyList<TableTaskNum> taskNums = [];
    IReadOnlyList<TableAdaptRules> adaptRules = [];
    IReadOnlyList<TableReadilyDogReward> readilyDogRewards = [];
    List<ReadilyTaskData> lastReadilyDay = [];

    public IReadOnlyList<TableFreeNormalTask> _freeNomalTasks { get; private set; } = [];
    public IReadOnlyList<TableFreeNormalTask> _payNomalTasks { get; private set; } = [];
    public IReadOnlyList<TableFreeSpecialTask> _freeSpecialTasks { get; private set; } = [];
    public IReadOnlyList<TableFreeSpecialTask> _paySpecialTasks { get; private set; } = [];
    public IReadOnlyList<TableMergeLineUnlock> _mergeLineUnlocks { get; private set; } = [];
    public IReadOnlyList<TableAttenuation> _attenuations { get; private set; } = [];
    public IReadOnlyList<TableTritaskRate> _tritaskRate { get; private set; } = [];

    static bool IsFree => AdConfigHandle.Instance.GetUserTaskType() == (int)UserTaskType.Free;

    /// <summary>The list of the player, who may have paid or not.</summary>
    public IReadOnlyList<TableFreeNormalTask> NormalTasks => IsFree ? _freeNomalTasks : _payNomalTasks;
    public IReadOnlyList<TableFreeSpecialTask> SpecialTasks => IsFree ? _freeSpecialTasks : _paySpecialTasks;

    /// <summary>Reads all tables anew.</summary>
    public void InitConfig()
    {
        var tables = TableManager.Instance;
        tables.InitLocation(Folder);
        _freeNomalTasks = tables.GetTable<TableFreeNormalTask>();
        _freeSpecialTasks = tables.GetTable<TableFreeSpecialTask>();
        _payNomalTasks = tables.GetNamedTable<TableFreeNormalTask>("paynormaltask");
        _paySpecialTasks = tables.GetNamedTable<TableFreeSpecialTask>("payspecialtask");
        _tritaskRate = tables.GetTable<TableTritaskRate>();
        _mergeLineUnlocks = tables.GetTable<TableMergeLineUnlock>();
        _attenuations = tables.GetTable<TableAttenuation>();
        taskNums = tables.GetTable<TableTaskNum>();
        adaptRules = tables.GetTable<TableAdaptRules>();
        readilyDogRewards = tables.GetTable<TableReadilyDogReward>();
        adaptRewards.Refill(tables.GetTable<TableAdaptReward>());
        mergeLineWeights = tables.GetTable<TableMergeLineWeight>().InBands(static row => row.level_max);
        LoadReadilyTasks(tables.GetTable<TableReadilyTask>());
    }

    /// <summary>How often orders ask for each line at a player level.</summary>
    public IReadOnlyList<TableMergeLineWeight> GetMergeLineWeight(int level) => mergeLineWeights.Band(level, static rows => rows[0].level_max) ?? [];

    /// <summary>How many orders are open at a player level.</summary>
    public TableTaskNum? GetTaskNum(int level) => taskNums.Band(level, static row => row.level_max);

    /// <summary>Where a player of a level enters the lists of orders.</summary>
    public TableAdaptRules? GetAdaptRules(int level) => adaptRules.Band(level, static row => row.level);

    /// <summary>The dog biscuits that come with a quick order of a price.</summary>
    public int ConvertDogReward(int price) => readilyDogRewards.Band(price, static row => row.price)?.reward ?? 0;

    /// <summary>The place of an order in the player's list; -1 when it is not there.</summary>
    public int GetNormalIndexById(int id) => IndexOf(NormalTasks, id);
    public int GetSpecialIndexById(int id) => IndexOf(SpecialTasks, id);

    /// <summary>True for the last order of the player's list.</summary>
    public bool IsNormalTaskEnd(int id) => NormalTasks is { Count: > 0 } tasks && tasks[^1].id == id;
    public bool IsSpecialTaskEnd(int id) => SpecialTasks is { Count: > 0 } tasks && tasks[^1].id == id;

    /// <summary>What an order pays for a thing.</summary>
    public TableAdaptReward? GetAdaptReward(int id) => adaptRewards.GetValueOrDefault(id);

    /// <summary>True when quick orders may ask for a thing today. Lines that the day does not name are free.</summary>
    public bool CanReadilyTask(TableMergeItem item)
    {
        foreach (var line in readilyTasks.GetValueOrDefault(DaysManager.Instance.DayNum + 1) ?? lastReadilyDay)
            if (line._mergeLineId == item.in_line)
                return item.level >= line._mergeLevelMin && item.level <= line._mergeLevelMax;
        return true;
    }

    void LoadReadilyTasks(List<TableReadilyTask> rows)
    {
        readilyTasks.Clear();
        lastReadilyDay = [];
        foreach (var row in rows)
        {
            lastReadilyDay = readilyTasks[row.id] = [];
            for (var i = 0; i < row.mergeLine.Length; i++)
                lastReadilyDay.Add(Range(row.mergeLine[i], row.mergeLineLevel[i < row.mergeLineLevel.Length ? i : 0]));
        }
    }

    /// <summary>Reads "2;5".</summary>
    static ReadilyTaskData Range(int line, string levels)
    {
        if (levels.Split(';') is not [var first, var last]
            || !int.TryParse(first, CultureInfo.InvariantCulture, out var least) || !int.TryParse(last, CultureInfo.InvariantCulture, out var most))
            throw new FormatException($"\"{levels}\" is no range of levels such as \"2;5\".");
        return new(line, least, most);
    }

    static int IndexOf<T>(IReadOnlyList<T> rows, int id) where T : TableBase
    {
        for (var i = 0; i < rows.Count; i++)
            if (rows[i].GetID() == id)
                return i;
        return -1;
    }
}
