/// <summary>The tables of written orders: the fixed chain, easy and random orders, who orders, and the goals of day and week.</summary>
public partial class TaskConfigManager : Manager<TaskConfigManager>
{
    const string Folder = "configs/task";
    const int NormalOrder = 1;
    const int SpecialOrder = 2;

    readonly Dictionary<int, TableTask> tasks = [];
    readonly Dictionary<int, List<TableTask>> followers = [];
    readonly Dictionary<int, TableRandomTask> randomTasks = [];
    readonly Dictionary<int, TableTaskHeadSpine> heads = [];

    List<List<TableEasyTaskList>> easyTasks = [];

    public IReadOnlyList<TableTask> taskList { get; private set; } = [];
    public IReadOnlyList<TableRandomTask> randomTask { get; private set; } = [];
    public IReadOnlyList<TableEasyTaskList> easyTaskList { get; private set; } = [];
    public IReadOnlyList<TableTaskHeadSpine> taskHeadSpines { get; private set; } = [];
    public IReadOnlyList<TableDailyTask> _dailyTasks { get; private set; } = [];
    public IReadOnlyList<TableDailyReward> _dailyRewards { get; private set; } = [];
    public IReadOnlyList<TableDailyTask> _weekTasks { get; private set; } = [];
    public IReadOnlyList<TableDailyReward> _weekRewards { get; private set; } = [];

    /// <summary>How easy orders come. Without a row none do.</summary>
    public TableEasyTask easyTask { get; private set; } = new();

    /// <summary>Ordinary orders of the fixed chain.</summary>
    public int normalCount { get; private set; }
    public int specialCount { get; private set; }

    /// <summary>Reads all tables anew.</summary>
    public void InitConfig()
    {
        var tables = TableManager.Instance;
        tables.InitLocation(Folder);
        _dailyTasks = tables.GetTable<TableDailyTask>();
        _dailyRewards = tables.GetTable<TableDailyReward>();
        _weekTasks = tables.GetNamedTable<TableDailyTask>("weektask");
        _weekRewards = tables.GetNamedTable<TableDailyReward>("weekreward");
        easyTask = tables.GetTable<TableEasyTask>().FirstOrDefault() ?? new();
        heads.Refill(taskHeadSpines = tables.GetTable<TableTaskHeadSpine>());
        randomTasks.Refill(randomTask = tables.GetTable<TableRandomTask>());
        LoadChain(tables.GetTable<TableTask>());
        var easy = tables.GetTable<TableEasyTaskList>();
        (easyTaskList, easyTasks) = (easy, easy.InBands(static row => row.level));
    }

    public TableTask? GetTableTaskConfig(int id) => tasks.GetValueOrDefault(id);

    /// <summary>The orders of the chain that wait for this one; -1 gives the first ones.</summary>
    public IReadOnlyList<TableTask>? GetReferenceList(int id) => followers.GetValueOrDefault(id);

    public TableRandomTask? GetRandomTask(int id) => randomTasks.GetValueOrDefault(id);
    public TableTaskHeadSpine? GetHeadSpine(int id) => heads.GetValueOrDefault(id);

    /// <summary>The name of somebody's portrait (0), of its happy (2) or its usual animation.</summary>
    public string GetSpineName(int id, int type) => GetHeadSpine(id) is { } head ? type switch
    {
        0 => head.spineName,
        2 => head.happyAnim,
        _ => head.normalAnim,
    } : "";

    /// <summary>The easy orders of the first group whose level the player has not reached, else of the last group.</summary>
    public IReadOnlyList<TableEasyTaskList> GetEasyTaskList(int level) => easyTasks.Band(level + 1, static rows => rows[0].level) ?? [];

    void LoadChain(List<TableTask> rows)
    {
        tasks.Refill(taskList = rows);
        normalCount = rows.FindAll(row => row.type == NormalOrder).Count;
        specialCount = rows.FindAll(row => row.type == SpecialOrder).Count;
        followers.Clear();
        foreach (var row in rows)
            foreach (var id in row.frontTaskIds)
                followers.Group(id, row);
    }
}
