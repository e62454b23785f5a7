namespace Decoration;

/// <summary>Knows which bundles an area needs, and fetches those that are missing. An area without missing bundles is ready.</summary>
public partial class AssetCheckManager : GlobalSystem<AssetCheckManager>
{
    const int AreaWithFilm = 106;
    const string Decoration = "Decoration";
    const string Building = "Building";

    static DecorationConfigManager Tables => DecorationConfigManager.Instance;
    static VersionManager Versions => VersionManager.Instance;

    /// <summary>The name of the atlas that holds all looks of an area.</summary>
    public static string GetAreaBuildAtlasName(int areaId) => $"Build{areaId}Atlas";

    /// <summary>All bundles of an area, null for an area of no world.</summary>
    public static List<AssetGroup>? GetResRequired(int areaId)
    {
        if (Tables.WorldConfigs.FirstOrDefault(row => row.areaIds.Contains(areaId)) is not { } world)
        {
            Log.Info($"worldConfig == null , areaId = {areaId}");
            return null;
        }
        var folder = Utils.ResPathWorld + world.id;
        List<AssetGroup> bundles =
        [
            In(Decoration, "Decoration/Animations"),
            In(Decoration, $"{folder}/Brush"),
            In(Decoration, $"{folder}/Prefabs/Area"),
            In(Decoration, $"{folder}/SpriteAtlas/World/Hd"),
            In(Decoration, $"{folder}/Prefabs/Map"),
            In(Decoration, $"{folder}/SpriteAtlas/Area{areaId}/Hd"),
            In(Decoration, $"{folder}/SpriteAtlas/Build{areaId}/Hd"),
        ];
        if (areaId == AreaWithFilm)
            bundles.Add(In(Building, $"{folder}/Prefabs/Building/{areaId}/video"));
        foreach (var node in Tables.GetNodesByAreaID(areaId) ?? [])
        {
            if (node.defaultItem > 0)
                bundles.Add(In(Building, Utils.PathPrefabBuilding(world.id, areaId, node.defaultItem)));
            if (node.itemList is [> 0, ..])
                bundles.AddRange(node.itemList.Select(item => In(Building, Utils.PathPrefabBuilding(world.id, areaId, item))));
        }
        return bundles;

        static AssetGroup In(string group, string folder) => new(group, Bundle.FileOf(folder));
    }

    /// <summary>Those of the bundles that have to be downloaded, with their digests.</summary>
    public Dictionary<string, string> ResDownloadFitter(IEnumerable<AssetGroup> bundles)
    {
        var files = new Dictionary<string, string>();
        if (Versions.remoteVersionFile is not { } remote)
            return files;
        foreach (var (group, path) in bundles.Where(static bundle => !Versions.IsAtHand(bundle.resPath)))
        {
            foreach (var (file, md5) in Versions.GetUpdateFilesDict(group, path))
                files.TryAdd(file, md5);
            if (!Versions.OfflineMode
                && !files.ContainsKey(path)
                && !FilePathTools.IsFileExists(path)
                && remote.GetAssetBundleMd5(group, path) is not "" and var digest)
                files.Add(path, digest);
        }
        return files;
    }

    public Dictionary<string, string> GetAreaResNeedToDownload(int areaId) => ResDownloadFitter(GetResRequired(areaId) ?? []);

    /// <summary>What is missing of all areas that the player can reach now.</summary>
    public Dictionary<string, string> GetNeedDownloadFiles()
    {
        var areas = new List<int>();
        foreach (var (id, world) in GetStorage().WorldMap)
        {
            if (world.State == (int)Deco.World.DecoWorld.Status.Unlock)
                areas.AddRange(world.AreasData.Where(area => area.Value.State != 0 || id > 1).Select(area => area.Key));
            foreach (var area in Tables.GetWorldConfig(id)?.areaIds ?? [])
                if (world.AreasData.TryGetValue(area, out var saved) && saved.State == (int)Deco.Area.DecoArea.Status.Complete
                    && Tables.GetAreaConfig(area) is { nextAreaId: > 0 and var next })
                    areas.Add(next);
        }
        return ResDownloadFitter(areas.Append(DecoWorld.EventArea).Distinct().SelectMany(area => GetResRequired(area) ?? []));
    }

    public List<DownloadInfo> DownloadAreaFiles(int areaId, Action<bool> onFinished) => DownloadFiles(GetAreaResNeedToDownload(areaId), onFinished);

    /// <summary>
    /// Fetches files that belong together, and says once whether all have arrived. Until then the old ones stay. Whoever wants
    /// the same ones shares the download.
    /// </summary>
    public List<DownloadInfo> DownloadFiles(IReadOnlyDictionary<string, string> files, Action<bool> onFinished)
    {
        var left = files.Count;
        if (left == 0)
            onFinished(true);
        var downloads = new List<DownloadInfo>(left);
        downloads.AddRange(files.Select(file => DownloadManager.Instance.DownloadInSeconds(file.Key, file.Value, End, isHeldBack: true)));
        return downloads;

        void End(DownloadInfo _)
        {
            if (--left > 0)
                return;
            if (downloads.TrueForAll(IsThere))
                DownloadManager.Instance.PutInPlace(downloads);
            onFinished(downloads.TrueForAll(IsThere));
        }

        static bool IsThere(DownloadInfo file) => file.result == DownloadResult.Success;
    }

    /// <summary>Tells how much has arrived, as a part and as "1.5M/3.0M". Says nothing while no size is known, and no text until all are.</summary>
    public static void UpdateProgressFromDownloadInfoList(IReadOnlyCollection<DownloadInfo> files, Action<float, string> onProgress)
    {
        var known = files.Where(file => file.downloadSize >= file.downloadedSize).ToList();
        var (loaded, whole) = (known.Sum(file => (long)file.downloadedSize), known.Sum(file => (long)file.downloadSize));
        if (whole > 0)
            onProgress((float)loaded / whole, files.All(file => file.downloadSize > 0) ? $"{Megabytes(loaded)}/{Megabytes(whole)}" : "");

        static string Megabytes(long bytes) => string.Create(CultureInfo.InvariantCulture, $"{bytes / 1048576f:N1}M");
    }
}
