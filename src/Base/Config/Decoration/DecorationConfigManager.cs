/*
 * Loads the village's tables and answers lookups on them. InitConfigs must run first; until then
 * the lists are empty and lookups find nothing. It reads each table into a list that keeps the row
 * order, fills dictionaries for access by id or key, and finally lets FindAreas join areas, stages
 * and nodes into the two indexes behind GetNodesByAreaID and GetNodeBelongAreaID. The indexes are
 * derived data, so they are only as current as the last InitConfigs.
 */
namespace Decoration;

/// <summary>The village's tables. Rows are found by their ids; what no row has is null.</summary>
public class DecorationConfigManager : Singleton<DecorationConfigManager>
{
    const string Folder = "configs/decoration/";

    readonly Dictionary<int, TableWorlds> worlds = [];
    readonly Dictionary<int, TableAreas> areas = [];
    readonly Dictionary<int, TableStages> stages = [];
    readonly Dictionary<int, TableNodes> nodes = [];
    /// <summary>
    /// Inside this namespace TableItem is the look of a place, not the global TableItem that
    /// rewards and costs refer to.
    /// </summary>
    readonly Dictionary<int, TableItem> items = [];
    readonly Dictionary<int, TableNpcConfig> npcConfigs = [];
    readonly Dictionary<int, TableNpcInfo> npcInfos = [];
    /// <summary>
    /// Both indexes are filled only by FindAreas; a node that no area's stage lists is in neither.
    /// </summary>
    readonly Dictionary<int, List<TableNodes>> nodesOfArea = [];
    readonly Dictionary<int, int> areaOfNode = [];
    readonly Dictionary<string, float> numbers = [];
    /// <summary>
    /// Set only after a complete reading.
    /// </summary>
    bool isInit;

    public IReadOnlyList<TableItem> ItemConfigList { get; private set; } = [];
    public IReadOnlyList<TableStages> StageList { get; private set; } = [];
    public IReadOnlyList<TableNodes> nodeConfigs { get; private set; } = [];
    public IReadOnlyList<TableWorlds> WorldConfigs { get; private set; } = [];
    public IReadOnlyList<TableAreas> AreaConfigList { get; private set; } = [];

    /// <summary>The days in their order.</summary>
    public IReadOnlyList<TableDays> DaysConfigs { get; private set; } = [];
    public IReadOnlyList<TableNpcConfig> NpcConfigList { get; private set; } = [];
    public IReadOnlyList<TableNpcInfo> NpcInfoList { get; private set; } = [];
    public IReadOnlyList<TableInteractElement> InteractElementList { get; private set; } = [];
    public IReadOnlyList<TableInteractLogic> InteractLogicList { get; private set; } = [];
    public IReadOnlyList<TableGlobalConfigNumber> GlobalConfigNumberList { get; private set; } = [];

    /// <summary>Reads all tables anew. A missing one is an error: without it there is no village.</summary>
    /// <param name="checkInit">Leaves them alone when they were read before.</param>
    public void InitConfigs(bool checkInit)
    {
        // With checkInit false the tables are read again even if they are loaded, which replaces
        // the lists; rows that a caller kept from before are then no longer the ones found here.
        if (checkInit && isInit)
            return;
        // Each assignment sets the public list and passes the same rows on to the dictionary, so
        // both views come from one reading.
        items.Refill(ItemConfigList = Read<TableItem>("item"));
        nodes.Refill(nodeConfigs = Read<TableNodes>("nodes"));
        worlds.Refill(WorldConfigs = Read<TableWorlds>("worlds"));
        areas.Refill(AreaConfigList = Read<TableAreas>("areas"));
        stages.Refill(StageList = Read<TableStages>("stages"));
        DaysConfigs = Read<TableDays>("days");
        InteractElementList = Read<TableInteractElement>("interactelement");
        InteractLogicList = Read<TableInteractLogic>("interactlogic");
        GlobalConfigNumberList = Read<TableGlobalConfigNumber>("globalconfignumber");
        npcConfigs.Refill(NpcConfigList = Read<TableNpcConfig>("NpcConfig"));
        npcInfos.Refill(NpcInfoList = Read<TableNpcInfo>("NpcInfo"));
        numbers.Clear();
        // If two rows share a key, the first one wins.
        foreach (var row in GlobalConfigNumberList)
            numbers.TryAdd(row.key, row.value);
        // Has to follow the reading of areas, stages and nodes, because it resolves ids through
        // their dictionaries.
        FindAreas();
        // Comes last so that a missing table, which throws above, leaves the flag unset on a first
        // reading and the next call with checkInit tries again.
        isInit = true;
    }

    public TableWorlds? GetWorldConfig(int worldId) => worlds.GetValueOrDefault(worldId);
    public TableAreas? GetAreaConfig(int areaId) => areas.GetValueOrDefault(areaId);
    public TableStages? GetStageConfig(int stageId) => stages.GetValueOrDefault(stageId);
    public TableNodes? GetNodeConfig(int nodeID) => nodes.GetValueOrDefault(nodeID);
    public TableItem? GetItemConfig(int itemId) => items.GetValueOrDefault(itemId);
    public TableNpcConfig? GetNpcConfig(int id) => npcConfigs.GetValueOrDefault(id);
    public TableNpcInfo? GetNpcInfo(int id) => npcInfos.GetValueOrDefault(id);

    /// <summary>The places of an area, stage by stage; null when there are none.</summary>
    public IReadOnlyList<TableNodes>? GetNodesByAreaID(int areaId) => nodesOfArea.GetValueOrDefault(areaId);

    /// <summary>The area that has a place, or -1.</summary>
    public int GetNodeBelongAreaID(int nodeID) => areaOfNode.GetValueOrDefault(nodeID, -1);

    /// <summary>The place whose looks follow those of another one, or null.</summary>
    public TableNodes? GetNodeThatFollows(int nodeId)
    {
        // Scans in table order and returns the first match. Pass a real id: 0 is the default of
        // nodeDepends and would match a place that follows none.
        foreach (var row in nodeConfigs)
            if (row.nodeDepends == nodeId)
                return row;
        return null;
    }

    /// <summary>
    /// The fallback is returned only for an unknown key; a row whose value is 0 yields 0.
    /// </summary>
    public float GetGlobalConfigNumber(string key, float defalut) => numbers.GetValueOrDefault(key, defalut);

    /// <summary>
    /// An asset without any bytes is treated like an absent one, and both throw.
    /// </summary>
    static List<T> Read<T>(string name) where T : TableBase =>
        ResourcesManager.Instance.LoadResource<TextFile>(Folder + name) is { Bytes.Length: > 0 } text ? TableManager.DeSerialize<T>(text.Text)
        : throw new InvalidDataException($"The table \"{Folder}{name}\" is missing.");

    void FindAreas()
    {
        // Cleared first, since a second reading would otherwise add the same nodes to the areas
        // again.
        nodesOfArea.Clear();
        areaOfNode.Clear();
        // Stage ids without a row are dropped silently, while node ids without one are logged and
        // skipped. An area with stages 10 and 11, holding nodes 5, 6 and 7, lists them in that
        // order.
        foreach (var area in AreaConfigList)
            foreach (var stage in area.stages.Select(GetStageConfig).OfType<TableStages>())
                foreach (var id in stage.nodes)
                    if (GetNodeConfig(id) is { } node)
                    {
                        nodesOfArea.Group(area.id, node);
                        // A node listed under two areas appears in both lists, but belongs to the
                        // area that comes first in the table.
                        areaOfNode.TryAdd(id, area.id);
                    }
                    else
                        Log.Error($"nodeCfg is null {id}");
    }
}
