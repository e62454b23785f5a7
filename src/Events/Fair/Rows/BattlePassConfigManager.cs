namespace Activity.BattlePass.Model;

/// <summary>The tables of the season, which come with its announcement.</summary>
public sealed class BattlePassConfigManager() : EventConfigManager("OPS_EVENT_TYPE_BATTLEPASS",
    new TableBook().Add<TableBattlePassConfig>("battlepassconfig").Add<TableBattlePassReward>("battlepassreward").Add<TableBattlePassTask>("battlepasstask"))
{
    /// <summary>The shop row that opens a season. Any other would give something else for the money.</summary>
    const int Ticket = 7011;

    public static BattlePassConfigManager Instance => Singleton<BattlePassConfigManager>.Instance;

    public TableBattlePassConfig? Settings => GetConfig<TableBattlePassConfig>().FirstOrDefault();

    /// <summary>The levels, the first one first.</summary>
    public IReadOnlyList<TableBattlePassReward> Levels => GetConfig<TableBattlePassReward>();
    public IReadOnlyList<TableBattlePassTask> Tasks => GetConfig<TableBattlePassTask>();

    public List<TableBattlePassTask> GetTasksByDifficulty(DifficultyType difficulty) => [.. Tasks.Where(row => row.difficulty == (int)difficulty)];
    public TableBattlePassTask? GetTaskConfig(int id) => Tasks.FirstOrDefault(row => row.id == id);

    /// <summary>A season that is sold must give something, and its levels must be within reach.</summary>
    protected override IEnumerable<RowFault> Misfits(TableBook tables)
    {
        var settings = tables.Rows<TableBattlePassConfig>()!;
        return settings.Where(static row => row.shopItemId != Ticket).Select(static row => new RowFault(row, $"shopItemId: It must be the ticket's row of the shop, {Ticket}, not {row.shopItemId}."))
            .Concat(settings.Where(static row => row.buyReward is not [> 0, > 0]).Select(static row => new RowFault(row, "buyReward: It must be a thing and how many of it come with the ticket, such as [101, 30].")))
            .Concat(Falls(tables.Rows<TableBattlePassReward>()!, static row => row.exchangeItemNum, "exchangeItemNum"))
            .Concat(tables.Rows<TableBattlePassTask>()!.Where(static row => row.number < 1).Select(static row => new RowFault(row, "number: It must be above 0.")));
    }
}
