/// <summary>The stumps on Biscuit's way.</summary>
public sealed class DogHopeConfigManager() : EventConfigManager("OPS_EVENT_TYPE_DOG_HOPE", new TableBook().Add<DogHopeReward>(), "Configs/Activity/DogHope/doghope")
{
    /// <summary>As many stumps as the window has, and the things that fit on one.</summary>
    const int MostRows = 10, MostRewards = 2;

    public static DogHopeConfigManager Instance => Singleton<DogHopeConfigManager>.Instance;

    protected override IEnumerable<RowFault> Misfits(TableBook tables)
    {
        var rows = tables.Rows<DogHopeReward>()!;
        return Gaps(rows, static row => row.Id, "Id")
            .Concat(Falls(rows, static row => row.Score, "Score"))
            .Concat(rows.Skip(MostRows).Select(static row => new RowFault(row, $"There are more than {MostRows} rows.")))
            .Concat(rows.Where(static row => row.RewardId.Length > MostRewards).Select(static row => new RowFault(row, $"RewardId: A stump has room for {MostRewards}.")));
    }
}
