/// <summary>The race of the paper boats: its rivals and its prizes.</summary>
public sealed class DailyRankConfigManager() : EventConfigManager("OPS_EVENT_TYPE_DAILY_RANK",
    new TableBook().Add<TableDrDifficulty>("drdifficulty").Add<TableDrBotscore>("drbotscore").Add<TableDrReward>("drreward"))
{
    /// <summary>The rivals of a race, and the prizes that the window shows for the first place.</summary>
    public const int Rivals = 4;
    const int MostPrizes = 5, Usual = 100;

    public static DailyRankConfigManager Instance => Singleton<DailyRankConfigManager>.Instance;

    /// <summary>Where everybody begins.</summary>
    public TableDrDifficulty? DefaultData => GetConfig<TableDrDifficulty>().LastOrDefault(static row => row.defaultValue == Usual);

    protected override IEnumerable<RowFault> Misfits(TableBook tables)
    {
        var (difficulties, rivals, prizes) = (tables.Rows<TableDrDifficulty>()!, tables.Rows<TableDrBotscore>()!, tables.Rows<TableDrReward>()!);
        if (difficulties.All(static row => row.defaultValue != Usual))
            yield return new(new TableDrDifficulty(), $"defaultValue: One row must have {Usual}.");
        if (rivals.Count < Rivals)
            yield return new(new TableDrBotscore(), $"There are {rivals.Count} rows instead of {Rivals}.");
        foreach (var row in prizes.Where((row, place) => row.rank > (place == 0 ? 1 : prizes[place - 1].rank + 1)))
            yield return new(row, "rank: A place before this one has no prize.");
        foreach (var row in prizes.Where(static row => row.rank == 1).Skip(MostPrizes))
            yield return new(row, $"rank: The first place has room for {MostPrizes} prizes.");
    }
}
