/// <summary>The table with painted eggs.</summary>
public sealed class EasterConfigManager() : EventConfigManager("OPS_EVENT_TYPE_EASTER",
    new TableBook().Add<EasterConfig>().Add<EasterReward>(), "Configs/Activity/Easter/easter")
{
    public static EasterConfigManager Instance => Singleton<EasterConfigManager>.Instance;

    protected override IEnumerable<RowFault> Misfits(TableBook tables) =>
        Gaps(tables.Rows<EasterReward>()!, static row => row.Id, "Id").Concat(Falls(tables.Rows<EasterReward>()!, static row => row.Score, "Score"));
}
