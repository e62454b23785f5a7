namespace Willowmend.Engine;

/// <summary>
/// What the game loads through: asks its sources in their order, gives the same object again for the same path, and says
/// once in the log what no source has.
/// </summary>
public sealed class AssetLibrary : IAssetSource
{
    readonly List<IAssetSource> sources = [];
    readonly Dictionary<(Type, AssetPath), object?> loaded = [];
    readonly Dictionary<string, Sprite> sprites = [];

    /// <summary>True while no source was added: for tests that need no content.</summary>
    public bool IsEmpty => sources.Count == 0;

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

    /// <summary>
    /// A sprite by the names of its atlas and itself: "CoomonAtlas/Common_Button_Green". When it is missing, one line in
    /// the log and <see cref="StandIn.Sprite"/>.
    /// </summary>
    public Sprite Sprite(string atlasAndName)
    {
        if (sprites.TryGetValue(atlasAndName, out var known))
            return known;
        var end = Math.Max(atlasAndName.LastIndexOf('/'), 0);
        var sprite = Load<SpriteAtlas>(SpriteAtlas.PathOf(atlasAndName[..end]))?.Find(atlasAndName[(end + 1)..]);
        if (sprite == null)
            Log.Error($"There is no sprite \"{atlasAndName}\".");
        return sprites[atlasAndName] = sprite ?? StandIn.Sprite;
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

    /// <summary>Called after <see cref="Forget"/>, so that whoever shows assets can load them anew.</summary>
    public Listeners Forgotten { get; } = new();

    /// <inheritdoc/>
    public void Forget()
    {
        loaded.Clear();
        sprites.Clear();
        foreach (var source in sources)
            source.Forget();
        Forgotten.Call();
    }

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
