namespace Willowmend.Engine;

/// <summary>
/// What the game loads through: asks its sources in their order, gives the same object again for the same path, and says
/// once in the log what no source has.
/// </summary>
public sealed class AssetLibrary : IAssetSource
{
    readonly List<IAssetSource> sources = [];
    readonly Dictionary<(Type, AssetPath), object?> loaded = [];

    /// <summary>Adds a source that is asked after those already there.</summary>
    public void Add(IAssetSource source) => sources.Add(source);

    /// <summary>The asset at a path as tables and templates write it, or null after one line in the log.</summary>
    public T? Load<T>(string path) where T : class
    {
        if (AssetPath.TryParse(path, out var parsed))
            return (T?)Load(typeof(T), parsed);
        Log.Error($"\"{path}\" is no asset path.");
        return null;
    }

    /// <inheritdoc/>
    public object? Load(Type type, AssetPath path)
    {
        if (loaded.TryGetValue((type, path), out var known))
            return known;
        var asset = Find(type, path);
        if (asset == null)
            Log.Error($"There is no {AssetKinds.Of(type).Name} \"{path}\".");
        return loaded[(type, path)] = asset;
    }

    /// <summary>Forgets all that was loaded, so that it is read anew when next asked for. Whoever holds an asset keeps it.</summary>
    public void Forget() => loaded.Clear();

    object? Find(Type type, AssetPath path)
    {
        foreach (var source in sources)
            try
            {
                if (source.Load(type, path) is { } asset)
                    return asset;
            }
            catch (Exception error) when (error is IOException or InvalidDataException)
            {
                Log.Error($"Loading \"{path}\"", error);
            }
        return null;
    }
}
