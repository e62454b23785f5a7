/*
 * Walks the saved village from world to area, stage, node and item, adding missing records on the
 * way. Stages, nodes and items need a table row before they are made; without one the lookup logs
 * an error and returns null, which the longer overloads pass on.
 */
namespace Decoration;

/// <summary>Finds the save records of the village and makes those that are missing, if a table has a row for them.</summary>
public partial class AssetCheckManager
{
    public static StorageDecoration GetStorage() => Saved.Decoration;

    /// <summary>
    /// Worlds and areas are made for whatever id is given, with no table consulted.
    /// </summary>
    public static StorageWorld GetStorageWorld(int worldId) => GetOrMake(GetStorage().WorldMap, worldId, static () => new());
    public static StorageArea GetStorageArea(StorageWorld world, int areaId) => GetOrMake(world.AreasData, areaId, static () => new());

    /// <summary>
    /// The save is asked first, so a stage already recorded is returned even if its row is gone.
    /// </summary>
    public static StorageStage? GetStorageStage(StorageArea area, int stageId) =>
        area.StagesData.TryGetValue(stageId, out var found) ? found
        : DecorationConfigManager.Instance.GetStageConfig(stageId) == null ? Refuse<StorageStage>("Stage", stageId)
        : GetOrMake(area.StagesData, stageId, static () => new());

    /// <summary>
    /// A new node starts with the row's defaultItem; an existing one keeps its CurrentItemId when
    /// that default changes.
    /// </summary>
    public static StorageNode? GetStorageNode(StorageStage stage, int nodeId) =>
        stage.NodesData.TryGetValue(nodeId, out var found) ? found
        : DecorationConfigManager.Instance.GetNodeConfig(nodeId) is not { } row ? Refuse<StorageNode>("Node", nodeId)
        : GetOrMake(stage.NodesData, nodeId, () => new() { Id = nodeId, CurrentItemId = row.defaultItem });

    public static StorageItem? GetStorageItem(StorageNode node, int itemId) =>
        node.ItemsData.TryGetValue(itemId, out var found) ? found
        : DecorationConfigManager.Instance.GetItemConfig(itemId) == null ? Refuse<StorageItem>("Item", itemId)
        : GetOrMake(node.ItemsData, itemId, static () => new());

    public static StorageArea GetStorageArea(int worldId, int areaId) => GetStorageArea(GetStorageWorld(worldId), areaId);

    public static StorageStage? GetStorageStage(int worldId, int areaId, int stageId) => GetStorageStage(GetStorageArea(worldId, areaId), stageId);

    /// <summary>
    /// A refused stage gives null here, yet the world and area made on the way stay in the save.
    /// </summary>
    public static StorageNode? GetStorageNode(int worldId, int areaId, int stageId, int nodeId) =>
        GetStorageStage(worldId, areaId, stageId) is { } stage ? GetStorageNode(stage, nodeId) : null;

    public static StorageItem? GetStorageItem(int worldId, int areaId, int stageId, int nodeId, int itemId) =>
        GetStorageNode(worldId, areaId, stageId, nodeId) is { } node ? GetStorageItem(node, itemId) : null;

    /// <summary>
    /// The new record goes into the saved dictionary itself, so callers' changes to it change the
    /// save.
    /// </summary>
    static T GetOrMake<T>(StorageDictionary<int, T> records, int id, Func<T> make) where T : StorageBase
    {
        if (!records.TryGetValue(id, out var record))
            records.Add(id, record = make());
        return record;
    }

    static T? Refuse<T>(string what, int id) where T : StorageBase
    {
        Log.Error($"GetStorage{what} Config Error: {id}");
        return null;
    }
}
