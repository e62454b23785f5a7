/// <summary>The shelves of the garage.</summary>
public sealed class GarageCleanupConfigManager() : EventConfigManager("OPS_EVENT_TYPE_GARAGE_CLEANUP",
    new TableBook().Add<GarageCleanupConfig>().Add<GarageCleanupBoard>(), "Configs/Activity/GarageCleanup/garagecleanup")
{
    /// <summary>The places on a shelf.</summary>
    public const int Places = 25;

    public static GarageCleanupConfigManager Instance => Singleton<GarageCleanupConfigManager>.Instance;

    protected override IEnumerable<RowFault> Misfits(TableBook tables)
    {
        var (shelves, places) = (tables.Rows<GarageCleanupConfig>()!, tables.Rows<GarageCleanupBoard>()!);
        return Gaps(shelves, static row => row.Level, "Level", first: 0).Concat(shelves.SelectMany(shelf =>
        {
            var own = places.Where(place => place.Level == shelf.Level).ToList();
            return own.Count == Places ? Gaps(own, static row => row.Index, "Index", first: 0) : [new RowFault(shelf, $"The shelf has {own.Count} places instead of {Places}.")];
        }));
    }
}
