namespace Willowmend.Engine;

/// <summary>
/// What the game loads through: asks its sources in their order and then the bundles, gives the same object again for the
/// same path as long as anybody uses it, and says once in the log what is missing. Any thread may load.
/// </summary>
public sealed class AssetLibrary : IAssetSource
{
    /// <summary>Stands for an asset that no source has.</summary>
    static readonly object missing = new();

    readonly Clocks? clocks;
    readonly List<IAssetSource> sources = [];
    readonly Dictionary<(Type Type, AssetPath Path), LoadedAsset> entries = [];
    readonly Dictionary<string, WeakReference<Sprite>> sprites = [];
    bool takesHalfSize;

    /// <param name="clocks">Tells how long ago an asset was used.</param>
    public AssetLibrary(Clocks? clocks = null)
    {
        this.clocks = clocks;
        Bundles = new(this, clocks);
    }

    public BundleStore Bundles { get; }

    /// <summary>The folder of the bundles that ship with the program; null when there are none.</summary>
    public string? PackedFolder { get; set; }

    /// <summary>Seconds for which an asset that nobody uses stays in memory.</summary>
    public double KeepSeconds { get; set; } = 120;

    /// <summary>Told of each loaded texture that somebody will show, on that one's thread. It may hear of one twice.</summary>
    public Action<Texture>? TextureWanted { get; set; }

    /// <summary>Whether textures that were wanted are still being made ready; false without a window.</summary>
    public Func<bool> AreTexturesComing { get; set; } = static () => false;

    /// <summary>Takes atlases in half size where both sizes are there.</summary>
    public bool TakesHalfSize
    {
        get => takesHalfSize;
        set
        {
            takesHalfSize = value;
            ForgetSprites();
        }
    }

    /// <summary>True while nothing can be loaded: for tests that need no content.</summary>
    public bool IsEmpty => sources.Count == 0 && Bundles.IsEmpty;

    double Now => clocks?.Seconds ?? 0;

    /// <summary>Adds a source that is asked after those already there, and before the bundles.</summary>
    public void Add(IAssetSource source) => sources.Add(source);

    /// <summary>The asset at a path as tables and templates write it, or null after one line in the log.</summary>
    /// <param name="keep">Keeps the asset for a while when nobody uses it.</param>
    public T? Load<T>(string path, bool keep = true) where T : class
    {
        if (!AssetPath.TryParse(path, out var parsed))
        {
            Log.Error($"\"{path}\" is no asset path.");
            return null;
        }
        var asset = (T?)Load(typeof(T), parsed, keep);
        (asset as Texture)?.Want();
        return asset;
    }

    /// <summary>Loads an asset beside the frame and calls back on the main loop; at once when the asset is in memory.</summary>
    /// <param name="path">Like in <see cref="Load{T}"/>.</param>
    /// <param name="done">Gets the asset, or null.</param>
    /// <param name="isSeenSoon">Off, the textures of a template stay off the graphics card until somebody sees them.</param>
    public void LoadLater<T>(string path, Action<T?> done, bool isSeenSoon = true) where T : class
    {
        if (AssetPath.TryParse(path, out var parsed) && Known(typeof(T), parsed) is T known)
        {
            if (isSeenSoon)
                (known as Template)?.Want(this);
            done(known);
            return;
        }
        Runtime.Current.MainLoop.Beside(() =>
        {
            var asset = Load<T>(path);
            try { (asset as Template)?.Prepare(this, isSeenSoon); }
            catch (Exception error) { Log.Error($"Preparing \"{path}\"", error); }
            return asset;
        }, done);
    }

    /// <summary>Whether there is such an asset. A missing one is no error here.</summary>
    public bool Has<T>(string path) where T : class =>
        AssetPath.TryParse(path, out var parsed) && Has(typeof(T), parsed);

    /// <summary>
    /// A sprite by the names of its atlas and itself: "CoomonAtlas/Common_Button_Green". When it is missing, one line in
    /// the log and <see cref="StandIn.Sprite"/>. Unless it is seen much later, its texture is made ready.
    /// </summary>
    public Sprite Sprite(string atlasAndName, bool isSeenSoon = true)
    {
        lock (sprites)
            if (sprites.TryGetValue(atlasAndName, out var known) && known.TryGetTarget(out var alive))
                return alive;
        var end = Math.Max(atlasAndName.LastIndexOf('/'), 0);
        var atlas = atlasAndName[..end];
        var path = ChooseAtlas(SpriteAtlas.PathOf(atlas), SpriteAtlas.PathOf(atlas, half: true));
        var sprite = Load<SpriteAtlas>(path)?.Find(atlasAndName[(end + 1)..], isSeenSoon);
        if (sprite == null)
        {
            Log.Error($"There is no sprite \"{atlasAndName}\".");
            // An atlas that is neither here nor missing could not be read just now.
            if (AssetPath.TryParse(path, out var parsed) && Known(typeof(SpriteAtlas), parsed) == null)
                return StandIn.Sprite;
        }
        lock (sprites)
            sprites[atlasAndName] = new(sprite ??= StandIn.Sprite);
        return sprite;
    }

    /// <summary>Which of an atlas's two paths to load: the wanted size, or the other one while only that is there.</summary>
    public string ChooseAtlas(string full, string half)
    {
        var (wanted, other) = TakesHalfSize ? (half, full) : (full, half);
        return Has<SpriteAtlas>(wanted) || !Has<SpriteAtlas>(other) ? wanted : other;
    }

    /// <summary>An asset for somebody who holds it: another asset that refers to it, or a component that shows it.</summary>
    public object? Load(Type type, AssetPath path) => Load(type, path, keep: false);

    /// <inheritdoc/>
    public bool Has(Type type, AssetPath path) =>
        Known(type, path) is { } known && known != missing || sources.Any(source => source.Has(type, path)) || Bundles.Has(type, path);

    /// <summary>Lets go of an asset: it leaves memory with its last user.</summary>
    public void Release(AssetPath path)
    {
        lock (entries)
            foreach (var (key, entry) in entries)
                if (key.Path.Equals(path))
                    entry.LetGo();
    }

    /// <summary>Lets go of all assets and bundles that nobody uses.</summary>
    public void Release()
    {
        lock (entries)
            foreach (var entry in entries.Values)
                entry.LetGo();
        Bundles.Release();
    }

    /// <inheritdoc/>
    public void Forget()
    {
        lock (entries)
            entries.Clear();
        ForgetSprites();
        foreach (var source in sources)
            source.Forget();
        Bundles.Forget();
    }

    /// <summary>
    /// Reads a bundle and the assets in it anew when next asked for them, and templates, which may show them. Whoever holds an
    /// asset keeps it.
    /// </summary>
    public void Forget(string bundle)
    {
        Bundles.Forget(bundle);
        var folder = Path.ChangeExtension(bundle, null) + "/";
        lock (entries)
            foreach (var key in entries.Keys)
                if (key.Type == typeof(Template) || key.Path.ToString().StartsWith(folder, StringComparison.OrdinalIgnoreCase))
                    entries.Remove(key);
        ForgetSprites();
    }

    /// <summary>Lets go of what was not used for a while.</summary>
    public void Sweep()
    {
        lock (entries)
            foreach (var (key, entry) in entries)
                if (!entry.Sweep(Now - KeepSeconds))
                    entries.Remove(key);
        Bundles.Sweep();
    }

    object? Load(Type type, AssetPath path, bool keep)
    {
        LoadedAsset? entry;
        lock (entries)
            if (!entries.TryGetValue((type, path), out entry))
                entries[(type, path)] = entry = new();
        // Whoever wants the same asset meanwhile waits for it here.
        lock (entry)
        {
            if ((entry.Value ?? Find(type, path)) is not { } asset)
                return null;
            entry.Use(asset, keep, Now);
            return asset == missing ? null : asset;
        }
    }

    object? Known(Type type, AssetPath path)
    {
        lock (entries)
            return entries.GetValueOrDefault((type, path))?.Value;
    }

    static object ReportMissing(Type type, AssetPath path)
    {
        Log.Error($"There is no {AssetKinds.Of(type).Name} \"{path}\".");
        return missing;
    }

    /// <summary>The asset, or what stands for a missing one. Null where a file could not be read: it may be free again the next time.</summary>
    object? Find(Type type, AssetPath path)
    {
        var isRefused = false;
        foreach (var source in sources.Append(Bundles))
            try
            {
                if (source.Load(type, path) is { } asset)
                {
                    if (asset is Texture texture)
                        texture.Wanted = TextureWanted;
                    return asset;
                }
            }
            catch (Exception error)
            {
                isRefused |= error is IOException or UnauthorizedAccessException;
                Log.Error($"Loading \"{path}\"", error);
            }
        return isRefused ? null : ReportMissing(type, path);
    }

    void ForgetSprites()
    {
        lock (sprites)
            sprites.Clear();
    }
}
