/// <summary>Where the assets of each sort lie.</summary>
public static class PathManager
{
    public const string dynSubPath = "DynRes";
    public const string dynPathFile = "pathfile.json";
    public const string uiPrefabPathUnderExport = "Prefabs";
    public const string DummyMaterialBundleName = "dummyMaterial";
    public const string RizezuzPrefabPrefix = "Prefabs/";
    public const string MaterialsCommon = "Effects/Materials/UIMaterials";
    public const string Configs = "Configs";
    public const string CommonPrefabPrefix = "Prefabs/Common";

    /// <summary>The path of a clip; a name such as "ui/click" brings its own folder.</summary>
    public static string AudioPath(string prefix, string audioName)
    {
        var parts = audioName.Split('/');
        return parts.Length > 1 ? $"Audios/{parts[0]}/{parts[1]}" : $"Audios/{prefix}/{audioName}";
    }

    public static string MapAudioPath(int mapId) => AudioPath("BGM", $"bgm_map{mapId}");
    public static string MapPath(int mapId) => $"Prefabs/Map{mapId}";
    public static string CommonPrefab(string name) => $"{CommonPrefabPrefix}/{name}";
    public static string HomePrefabs(string name) => $"Prefabs/Home/{name}";
}
