namespace ZorvanSDK.Asset;

/// <summary>
/// Turns an asset path into a loaded asset: the game's front of <see cref="AssetLibrary"/>, which downloaded bundles reach
/// through here.
/// </summary>
public partial class ResourcesManager : Manager<ResourcesManager>
{
    static AssetLibrary Assets => Runtime.Current.Assets;

    /// <summary>Seconds for which a bundle stays in memory after its last use.</summary>
    public int bundleCacheDuration
    {
        get => (int)Assets.Bundles.KeepSeconds;
        set => Assets.Bundles.KeepSeconds = value;
    }

    /// <summary>The asset at a path, or null with a line in the log.</summary>
    /// <param name="path">Folders and name; letter case does not matter.</param>
    /// <param name="addToCache">Keeps the asset for a while when nobody uses it.</param>
    public T? LoadResource<T>(string path, bool addToCache = true) where T : class => Assets.Load<T>(path, addToCache);

    /// <summary>Loads beside the frame and calls back on the main loop; at once when the asset is in memory.</summary>
    public void LoadResourceAsync<T>(string path, Action<T?> onFinished) where T : class => Assets.LoadLater(path, onFinished);

    /// <summary>Lets go of an asset: it leaves memory with its last user.</summary>
    public void ReleaseRes(string path)
    {
        if (AssetPath.TryParse(path, out var parsed))
            Assets.Release(parsed);
    }

    /// <summary>Lets go of all assets and bundles that nobody uses.</summary>
    public void Clear() => Assets.Release();

    /// <summary>Returns the memory of all that nobody uses.</summary>
    public void UnLoadAllCache()
    {
        Assets.Release();
        Runtime.Current.Shell.ClearMemory();
    }

    /// <summary>Lets downloaded bundles go before those that ship with the program.</summary>
    public void UseDownloads() => Assets.Bundles.Add(FilePathTools.localRootPath_Platform, first: true);

    /// <summary>What another build of the program left in the download folder does not fit this one: it waits until that is sorted out.</summary>
    protected override void InitImmediately()
    {
        if (Runtime.Current.DataFolder == null)
            return;
        Assets.Bundles.Damaged = RemoveDownloaded;
        if (!VersionManager.Instance.IsNeedPatchVersionAfterOverLayInstall())
            UseDownloads();
    }

    /// <summary>Makes room for the bundle that ships with the program. If the server has a newer one, the next start fetches that again.</summary>
    internal static void RemoveDownloaded(string file)
    {
        if (!file.StartsWith(FilePathTools.localRootPath_Platform))
            return;
        Log.Error($"{file} is damaged and was deleted; what ships with the program stands in for it.");
        try { File.Delete(file); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} cannot be deleted: {error.Message}");
        }
    }
}
