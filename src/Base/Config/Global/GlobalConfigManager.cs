/// <summary>
/// The tables that the whole game shares: named numbers, resources, the shop, sounds, guides and stories. What no row has
/// reads null, 0 or an empty text; no look-up loads or copies anything.
/// </summary>
public class GlobalConfigManager : Singleton<GlobalConfigManager>
{
    const string Folder = "configs/global";

    readonly Dictionary<string, TableGlobalConfigNumber> numbers = [];
    readonly Dictionary<int, TableItem> items = [];
    readonly Dictionary<int, TableShop> shops = [];
    /// <summary>
    /// Groups hold the same row objects as the flat list, so a change to a row shows in both.
    /// </summary>
    readonly Dictionary<int, List<TableShop>> shopsByType = [];
    readonly Dictionary<int, List<TableGuide>> guidesByPosition = [];
    readonly Dictionary<int, TableSound> sounds = [];
    /// <summary>
    /// Derived from the sounds table by LoadSounds, so that asking for a name builds no string.
    /// </summary>
    readonly Dictionary<int, string> soundNames = [];
    readonly Dictionary<int, TableBoost> boosts = [];
    readonly Dictionary<int, TableZAFlashSale> flashSales = [];
    readonly Dictionary<int, TableStory> stories = [];
    readonly Dictionary<int, List<TableStory>> storiesByPosition = [];
    readonly Dictionary<int, TableStoryMovie> movies = [];
    readonly Dictionary<int, List<TableStoryMovie>> moviesByPosition = [];
    readonly Dictionary<int, TableRoles> roles = [];
    readonly Dictionary<int, TableRoleColor> roleColors = [];

    /// <summary>
    /// The lists start empty rather than null, so a getter called before InitTableConfigs gives no
    /// rows instead of failing.
    /// </summary>
    IReadOnlyList<TableShop> shopList = [];
    IReadOnlyList<TableGuide> guides = [];
    IReadOnlyList<TablePushNotification> notifications = [];
    IReadOnlyList<TableBundle> bundles = [];
    IReadOnlyList<TableBoost> boostList = [];
    IReadOnlyList<TableZAFlashSale> flashSaleList = [];
    IReadOnlyList<TableEnergyPackage> energyPackages = [];

    public IReadOnlyList<TableAvatar> tableAvatars { get; private set; } = [];
    public IReadOnlyList<TablePayRebateLocal> tablePayRebateLocals { get; private set; } = [];
    public IReadOnlyList<TableTrackedEvent> trackedEvents { get; private set; } = [];
    public IReadOnlyList<TableMusic> Music { get; private set; } = [];

    /// <summary>Reads all tables anew. The game does so at start and again once newer ones were downloaded.</summary>
    public void InitTableConfigs()
    {
        var tables = TableManager.Instance;
        // The folder is set up before the first GetTable call below, which reads from it.
        tables.InitLocation(Folder);
        LoadNumbers(tables.GetTable<TableGlobalConfigNumber>());
        items.Refill(tables.GetTable<TableItem>());
        LoadShop(tables.GetTable<TableShop>());
        LoadGuides(tables.GetTable<TableGuide>());
        notifications = tables.GetTable<TablePushNotification>();
        LoadSounds(tables.GetTable<TableSound>());
        Music = tables.GetTable<TableMusic>();
        bundles = tables.GetTable<TableBundle>();
        // The assignment inside the call keeps the list in table order for GetTableBoosts, while
        // the same rows are indexed by id for GetTableBoost.
        boosts.Refill(boostList = tables.GetTable<TableBoost>());
        flashSales.Refill(flashSaleList = tables.GetTable<TableZAFlashSale>());
        LoadStories(tables.GetTable<TableStory>());
        LoadMovies(tables.GetTable<TableStoryMovie>());
        roles.Refill(tables.GetTable<TableRoles>());
        roleColors.Refill(tables.GetTable<TableRoleColor>());
        tableAvatars = tables.GetTable<TableAvatar>();
        tablePayRebateLocals = tables.GetTable<TablePayRebateLocal>();
        trackedEvents = tables.GetTable<TableTrackedEvent>();
        energyPackages = tables.GetTable<TableEnergyPackage>();
    }

    /// <summary>A named whole number; 0 also for a value that is none.</summary>
    public int GetNumValue(string key) =>
        int.TryParse(GetGlobal_Config_Number_Value(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>The text behind a name.</summary>
    public string GetGlobal_Config_Number_Value(string key) => GetNumber(key)?.value ?? "";

    /// <summary>
    /// An unknown key gives null, but a null key throws, as in any dictionary lookup.
    /// </summary>
    public TableGlobalConfigNumber? GetNumber(string key) => numbers.GetValueOrDefault(key);

    public TableItem? GetTableItem(int id) => items.GetValueOrDefault(id);

    public IReadOnlyList<TableShop> GetTableShop() => shopList;
    public TableShop? GetTableShopByID(int id) => shops.GetValueOrDefault(id);
    /// <summary>
    /// A type without products gives an empty list, so callers can loop without a null check;
    /// GetGuidesByPosition gives null instead.
    /// </summary>
    public IReadOnlyList<TableShop> GetTableShopByType(int type) => shopsByType.GetValueOrDefault(type) ?? (IReadOnlyList<TableShop>)[];

    /// <summary>The product that the platform's store knows by this name.</summary>
    public TableShop? GetTableShopByPruchaseId(string productId) => First(shopList, productId, static (row, id) => row.product_id == id);

    public IReadOnlyList<TableBundle> GetTableBundles() => bundles;
    /// <summary>
    /// Walks the list from the start, so the first of several bundles for one shop item wins.
    /// </summary>
    public TableBundle? GetTableBundleByShopID(int shopId) => First(bundles, shopId, static (row, id) => row.shopItemId == id);
    public IReadOnlyList<TableBoost> GetTableBoosts() => boostList;
    public TableBoost? GetTableBoost(int id) => boosts.GetValueOrDefault(id);
    public IReadOnlyList<TableZAFlashSale> GetTableZaFlashSales() => flashSaleList;
    public TableZAFlashSale? GetTableZAFlashSale(int id) => flashSales.GetValueOrDefault(id);
    public IReadOnlyList<TableEnergyPackage> GetEnergyPackages() => energyPackages;
    /// <summary>
    /// The first row counts as the offer; further rows are reachable through GetEnergyPackages.
    /// </summary>
    public TableEnergyPackage? GetEnergyPackage() => energyPackages.Count > 0 ? energyPackages[0] : null;

    public IReadOnlyList<TablePushNotification> GetNotificationConfigs() => notifications;
    public TableAvatar? GetTableAvatar(int id) => First(tableAvatars, id, static (row, id) => row.id == id);

    /// <summary>The name under which a sound is loaded, with its folder if it has one.</summary>
    public string GetSoundName(int id) => soundNames.GetValueOrDefault(id, "");
    /// <summary>
    /// The raw column: "none" comes back as it stands here, while GetSoundName treats it as no
    /// folder.
    /// </summary>
    public string GetSoundPath(int id) => sounds.GetValueOrDefault(id)?.sound_path ?? "";

    public IReadOnlyList<TableGuide> GetGuides() => guides;

    /// <summary>The steps that a position can start, in the order in which they are tried; null when there are none.</summary>
    public IReadOnlyList<TableGuide>? GetGuidesByPosition(int triggerPosition) => guidesByPosition.GetValueOrDefault(triggerPosition);

    public TableStory? GetTableStory(int id) => stories.GetValueOrDefault(id);
    /// <summary>
    /// A null parameter is looked up as "", and the match is exact: position 5 with null finds a
    /// row at 5 whose triggerParam is "", not one that asks for "12".
    /// </summary>
    public TableStory? GetTableStory(int triggerPosition, string? triggerParam) =>
        First(storiesByPosition.GetValueOrDefault(triggerPosition), triggerParam ?? "", static (row, wanted) => row.triggerParam == wanted);
    public TableStoryMovie? GetTableMovie(int id) => movies.GetValueOrDefault(id);
    /// <summary>
    /// One row can answer to several parameters. A row with ["3", "4"] fits "3" and "4" but not a
    /// missing parameter; a row whose array is absent fits only the missing one, and an empty array
    /// fits nothing.
    /// </summary>
    public TableStoryMovie? GetTableStoryMovie(int triggerPosition, string? triggerParam) =>
        First(moviesByPosition.GetValueOrDefault(triggerPosition), triggerParam ?? "", static (row, wanted) => row.triggerParam is { } all ? all.AsSpan().Contains(wanted) : wanted == "");
    public TableRoles? GetTableRole(int id) => roles.GetValueOrDefault(id);
    public TableRoleColor? GetRoleColor(int id) => roleColors.GetValueOrDefault(id);

    void LoadNumbers(List<TableGlobalConfigNumber> rows)
    {
        // Emptied first because tables are read again after a download; otherwise TryAdd would
        // refuse each known key, report it as a duplicate and keep the old value. Within one load
        // the first row of a key wins.
        numbers.Clear();
        foreach (var row in rows)
            if (!numbers.TryAdd(row.key, row))
                Log.Error($"重复key {row.id}\t{row.key} (two rows have this key)");
    }

    void LoadShop(List<TableShop> rows)
    {
        shops.Refill(shopList = rows);
        // Without this, a second load would append to the old groups and list products twice.
        shopsByType.Clear();
        foreach (var row in rows)
            shopsByType.Group(row.productType, row);
    }

    void LoadGuides(List<TableGuide> rows)
    {
        guides = rows;
        guidesByPosition.Clear();
        foreach (var row in rows)
            guidesByPosition.Group(row.triggerPosition, row);
        // Only the groups are sorted, so ids 30, 10, 20 at one position are tried as 10, 20, 30,
        // while GetGuides keeps the order of the table.
        foreach (var group in guidesByPosition.Values)
            group.Sort((one, other) => one.id.CompareTo(other.id));
    }

    void LoadSounds(List<TableSound> rows)
    {
        sounds.Refill(rows);
        soundNames.Clear();
        // Folder "ui" and name "click" give "ui/click"; with an empty folder or "none" the name is
        // just "click". It runs after the refill because it reads the rows from there.
        foreach (var (id, row) in sounds)
            soundNames[id] = row.sound_path is "" or "none" ? row.sound_name : row.sound_path + "/" + row.sound_name;
    }

    void LoadStories(List<TableStory> rows)
    {
        stories.Refill(rows);
        // Must be empty before the loop, since the duplicate check searches the groups while they
        // are being built. Rows with position 0 or less stay out and can be found only by id.
        storiesByPosition.Clear();
        foreach (var row in rows)
            if (row.triggerPosition > 0)
            {
                // Checked before the row is added, or it would find itself. A duplicate is still
                // added, but the look-up stops at the earlier row, so the later one is reached
                // only by its id.
                if (GetTableStory(row.triggerPosition, row.triggerParam) != null)
                    ReportTrigger(row.id, row.triggerPosition, row.triggerParam);
                storiesByPosition.Group(row.triggerPosition, row);
            }
    }

    void LoadMovies(List<TableStoryMovie> rows)
    {
        movies.Refill(rows);
        moviesByPosition.Clear();
        foreach (var row in rows)
            if (row.triggerPosition > 0)
            {
                // An absent array is checked as the single parameter "", just as the look-up
                // treats it. If an earlier row has ["1", "2"] and this one ["2", "3"], only "2" is
                // reported, and "3" still leads here.
                foreach (var parameter in row.triggerParam ?? [""])
                    if (GetTableStoryMovie(row.triggerPosition, parameter) != null)
                        ReportTrigger(row.id, row.triggerPosition, parameter);
                // Added once after all its parameters are checked, so a parameter repeated within
                // the row is not reported against itself.
                moviesByPosition.Group(row.triggerPosition, row);
            }
    }

    /// <summary>Says that an earlier row already has this trigger, and keeps it.</summary>
    static void ReportTrigger(int id, int position, string parameter) => Log.Error($"重复key {id}\tPos{position}_Param{parameter} (two lessons begin there)");

    /// <summary>
    /// The value is passed beside the test so that the lambdas can be static and capture nothing.
    /// </summary>
    static TRow? First<TRow, TValue>(IReadOnlyList<TRow>? rows, TValue value, Func<TRow, TValue, bool> fits) where TRow : class
    {
        // With null rows the comparison is false at once, so a position without a group ends in
        // null.
        for (var i = 0; i < rows?.Count; i++)
            if (fits(rows[i], value))
                return rows[i];
        return null;
    }
}
