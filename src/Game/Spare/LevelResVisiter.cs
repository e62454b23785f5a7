/// <summary>Knows which bundles of a level have to be downloaded.</summary>
public static class LevelResVisiter
{
    /// <summary>A bundle to download.</summary>
    /// <param name="group">The group of bundles that it belongs to.</param>
    /// <param name="key">Its name on the server.</param>
    public readonly record struct FileInfo(string group, string key, string md5);

    /// <param name="bundles">The groups of the bundles that the level needs, by their names.</param>
    public static List<FileInfo> CheckNeedUpdateFile(IReadOnlyDictionary<string, string> bundles)
    {
        var missing = AssetCheckManager.Instance.ResDownloadFitter(bundles.Select(static bundle => new AssetGroup(bundle.Value, bundle.Key)));
        return [.. bundles.Where(bundle => missing.ContainsKey(bundle.Key)).Select(bundle => new FileInfo(bundle.Value, bundle.Key, missing[bundle.Key]))];
    }
}
