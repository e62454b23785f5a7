namespace ASMR;

/// <summary>Which bundles the levels are made of, and how those that are missing come. Levels with the same art share them.</summary>
public partial class Model
{
    const string Group = "Asmr";
    const int FirstLevel = 1;

    readonly Dictionary<int, IReadOnlyCollection<DownloadInfo>> downloads = [];

    /// <summary>The windows and the first level, which come with the program's own bundles.</summary>
    public static IEnumerable<AssetGroup> GetBaseDownloadAssetGroups() =>
        [.. GetNeedDownloadAssetGroups(FirstLevel), new(Group, "spriteatlas/makeoveratlas/hd.ab"), new(Group, "spriteatlas/makeoveratlas/sd.ab"), new(Group, "prefabs/uimakeover.ab")];

    public static IEnumerable<AssetGroup> GetNeedDownloadAssetGroups(int levelId) =>
        [new(Group, $"makeover/levels/level{levelId}/prefabs.ab"), new(Group, $"makeover/levels/level{levelId}/audio.ab")];

    /// <summary>Whether a level can be played now. One that nobody offers cannot.</summary>
    public static bool IsThere(TableMoLevel level) => GetNeedDownloadAssets(level.levelId).Count == 0 && Runtime.Current.Assets.Has<Template>(TemplateOf(level));

    /// <summary>How much of a level has arrived, from 0 to 1; null while it is not on its way.</summary>
    public float? ProgressOf(TableMoLevel level)
    {
        if (!downloads.TryGetValue(level.levelId, out var files))
            return null;
        var progress = 0f;
        AssetCheckManager.UpdateProgressFromDownloadInfoList(files, (part, _) => progress = part);
        return progress;
    }

    /// <summary>Fetches what is missing of a level, and says once whether all of it has arrived.</summary>
    public void DownloadFiles(TableMoLevel level, Action<bool> onFinished)
    {
        if (downloads.ContainsKey(level.levelId))
            return;
        var isOver = false;
        var files = AssetCheckManager.Instance.DownloadFiles(GetNeedDownloadAssets(level.levelId), _ =>
        {
            isOver = true;
            downloads.Remove(level.levelId);
            onFinished(IsThere(level));
        });
        if (!isOver)
            downloads[level.levelId] = files;
    }

    static Dictionary<string, string> GetNeedDownloadAssets(int levelId) => AssetCheckManager.Instance.ResDownloadFitter(GetNeedDownloadAssetGroups(levelId));
}
