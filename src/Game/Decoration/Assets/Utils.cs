namespace Decoration;

/// <summary>Knows where the worlds' assets lie.</summary>
public static class Utils
{
    public const string ResPathRoot = "Decoration";
    public const string ResPathWorld = "Decoration/Worlds/World";

    /// <summary>The folder of a world's map and its fog.</summary>
    public static string PathPrefabMap(int worldId) => $"{ResPathWorld}{worldId}/Prefabs/Map";

    /// <summary>The template of an area, or the folder of all areas for an id below 0.</summary>
    public static string PathPrefabArea(int worldId, int areaId) => $"{ResPathWorld}{worldId}/Prefabs/Area" + (areaId < 0 ? "" : $"/{areaId}");

    /// <summary>The folder of one look, which holds a template of the same name.</summary>
    public static string PathPrefabBuilding(int worldId, int areaId, int buildingId) => $"{ResPathWorld}{worldId}/Prefabs/Building/{areaId}/{buildingId}";

    /// <summary>The folder of an area's icons.</summary>
    public static string PathTextureIcon(int worldId, int areaId) => $"{ResPathWorld}{worldId}/Textures/Icons/{areaId}";

    public static T? LoadResource<T>(string path) where T : class => ResourcesManager.Instance.LoadResource<T>(path);
}
