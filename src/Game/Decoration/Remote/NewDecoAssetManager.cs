using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Decoration;

/// <summary>
/// Single assets that belong to no bundle of the game. The content server has a path file, which says where each of them
/// lies, and beside every file its digest. An asset is fetched when somebody first wants it, and leaves memory a while after
/// the last one has let go of it.
/// </summary>
public class NewDecoAssetManager : GlobalSystem<NewDecoAssetManager>, IInitable
{
    const float cleanInterval = 3;
    const int savedAssetOnClean = 3;
    const int MostDownloads = 4;

    /// <summary>What lies there is fetched anew after each start.</summary>
    static readonly string[] _allDynResPath = ["ui/remotedyn", "scene/remotedyn"];

    readonly Dictionary<string, AssetData> _allRes = [];

    /// <summary>The game's own host ends its routines on the way into the village.</summary>
    readonly RoutineHost cleaning = new(typeof(NewDecoAssetManager).FullName!);

    static Dictionary<string, ResProp> Paths => GlobalData.g_pathFile.DicPathFile;

    public void Init()
    {
        foreach (var folder in _allDynResPath.Select(FilePathTools.GetBundleLoadPath).Where(Directory.Exists))
            AssetUtils.Empty(folder);
        _allRes.Clear();
        DownloadManager.Instance.SetMaxDownloadsCount(MostDownloads);
        cleaning.Start(Clean());
    }

    public void Release() => cleaning.StopAll();

    /// <summary>Brings the path file up to date and reads it. Before that no asset is known.</summary>
    public void DownPathFile(Action<bool> callback) => Fetch(PathManager.dynPathFile, isThere => callback(isThere && ReadPathFile()));

    /// <summary>Loads an asset and calls back once: with a copy of a template, with any other asset itself, with null if it cannot be had.</summary>
    /// <returns>What the asset is held by; null for one that the path file does not name.</returns>
    public ResObject? Load<T>(string resKey, Action<object?>? onReady) where T : class => Load(resKey, onReady, OpenBundle<T>);

    /// <summary>Loads a picture as a sprite, whose pivot is its lower left corner.</summary>
    public ResObject? LoadJpeg(string resKey, Action<object?>? onReady) => Load(resKey, onReady, static path =>
        (path.EndsWith(Bundle.Extension, StringComparison.Ordinal) ? OpenBundle<Texture>(path) : Texture2DFactory.CreateTexture(path, File.ReadAllBytes(FilePathTools.GetBundleLoadPath(path)))) is { } texture
            ? new Sprite { Name = path, Texture = texture, Pixels = new(default, new(texture.Width, texture.Height)), Size = new(texture.Width, texture.Height), Pivot = default } : null);

    /// <summary>Makes sure that an asset's file is on this device.</summary>
    public void Download(string resKey, Action<bool> callback)
    {
        if (PathOf(resKey) is not { } path)
            callback(false);
        else if (FilePathTools.IsFileExists(path))
            callback(true);
        else
            Fetch(path, callback);
    }

    /// <summary>Lets go of assets that nobody uses, but for so many that were used last.</summary>
    public void CleanUnusedAsset(int keep)
    {
        foreach (var unused in _allRes.Values.Where(static asset => asset.refCount == 0).OrderBy(static asset => asset.lastUsingTime).SkipLast(keep).ToList())
            _allRes.Remove(unused.resKey);
    }

    static string? PathOf(string resKey)
    {
        if (Paths.TryGetValue(resKey.ToLowerInvariant(), out var known) && known.path != "")
            return known.path;
        Log.Warning($"The path file does not name \"{resKey}\".");
        return null;
    }

    static T? OpenBundle<T>(string path) where T : class
    {
        var (kind, asset) = (AssetKinds.Of(typeof(T)), AssetPath.Parse(Path.ChangeExtension(path, null)));
        return Bundle.Open(FilePathTools.GetBundleLoadPath(path)).Find(kind.Name, asset.Name) is { } bytes ? (T)kind.Read(new(asset, bytes, Runtime.Current.Assets)) : null;
    }

    static bool ReadPathFile()
    {
        try
        {
            foreach (var (key, place) in Json.Read<Dictionary<string, ResProp?>>(File.ReadAllText(FilePathTools.GetBundleLoadPath(PathManager.dynPathFile))))
                if (place != null)
                    Paths[key] = place;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Error($"The path file cannot be read: {error.Message}");
            return false;
        }
    }

    /// <summary>Asks for a file's digest and fetches the file, unless it is here as it should be.</summary>
    static void Fetch(string path, Action<bool> callback)
    {
        if (!FilePathTools.TryGetBundleLoadPath(path, out var file))
        {
            Log.Error($"\"{path}\" is no name of a downloaded file.");
            callback(false);
            return;
        }
        var digest = $"{FilePathTools.AssetBundleDownloadPath}/{PathManager.dynSubPath}/{Path.ChangeExtension(path, ".txt")}";
        CustomDownloadSubsystem.Instance.Download(digest, (isThere, answer) =>
        {
            var md5 = isThere ? Encoding.UTF8.GetString(answer!.Answer).Trim() : "";
            if (md5 == "" || md5 == AssetUtils.BuildFileMd5(file))
                callback(md5 != "");
            else
                DownloadManager.Instance.DownloadInSeconds(PathManager.dynSubPath, path, md5, download => callback(download.result == DownloadResult.Success), null);
        });
    }

    ResObject? Load(string resKey, Action<object?>? onReady, Func<string, object?> open)
    {
        var handle = new ResObject(onReady);
        if (_allRes.TryGetValue(resKey, out var known))
        {
            handle.Load(known);
            return handle;
        }
        if (PathOf(resKey) is not { } path)
        {
            handle.Fail();
            return null;
        }
        Download(resKey, isThere =>
        {
            if (handle.Disposed)
                return;
            if (isThere && (_allRes.TryGetValue(resKey, out var asset) || Open(resKey, path, open, out asset)))
                handle.Load(asset);
            else
                handle.Fail();
        });
        return handle;
    }

    bool Open(string resKey, string path, Func<string, object?> open, [NotNullWhen(true)] out AssetData? asset)
    {
        asset = null;
        try
        {
            if (open(path) is { } opened)
                _allRes[resKey] = asset = new(resKey, opened);
            else
                Log.Error($"{path} does not hold what it is named after.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"{path} cannot be opened: {error.Message}");
        }
        return asset != null;
    }

    IEnumerator Clean()
    {
        while (true)
        {
            yield return Wait.Seconds(cleanInterval);
            CleanUnusedAsset(savedAssetOnClean);
        }
    }
}
