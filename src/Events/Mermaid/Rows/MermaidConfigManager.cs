/// <summary>The moonlit river.</summary>
public sealed class MermaidConfigManager() : EventConfigManager("OPS_EVENT_TYPE_MERMAID",
    new TableBook().Add<MermaidConfig>().Add<ExchangeReward>().Add<StageReward>().Add<TaskReward>(), "Configs/Activity/Mermaid/mermaid")
{
    /// <summary>As many as the window has.</summary>
    const int Chests = 3;

    public static MermaidConfigManager Instance => Singleton<MermaidConfigManager>.Instance;

    protected override IEnumerable<RowFault> Misfits(TableBook tables)
    {
        var (places, chests) = (tables.Rows<ExchangeReward>()!, tables.Rows<StageReward>()!);
        return Falls(tables.Rows<TaskReward>()!, static row => row.Max_value, "Max_value")
            .Concat(chests.Where(chest => chest.ExchangeTimes > places.Count).Select(chest => new RowFault(chest, $"ExchangeTimes: There are only {places.Count} places.")))
            .Concat(chests.Count == Chests ? [] : chests.TakeLast(1).Select(last => new RowFault(last, $"There are {chests.Count} chests instead of {Chests}.")));
    }
}
