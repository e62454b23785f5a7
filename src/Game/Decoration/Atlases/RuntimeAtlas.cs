using QualityLevel = Decoration.QualityMgr.QualityLevel;

namespace Decoration;

/// <summary>
/// Collects the sprites of many small textures on a few large pages, so that they can be drawn together. Renderers wait until
/// their page is made, and then show its sprites in place of their own.
/// </summary>
public class RuntimeAtlas(int totalSize)
{
    readonly List<Texture> pages = [];
    readonly List<SpriteRenderer> _pendingList = [];

    /// <summary>The sprites that were collected, and whether each keeps the outline by which it is touched.</summary>
    readonly Dictionary<Sprite, bool> known = [];

    /// <summary>How large a page may be, and for how many of them there is memory.</summary>
    readonly (int MaxSize, int TextureCount) setting = QualityMgr.Level switch
    {
        QualityLevel.VeryLow => (2048, 2),
        QualityLevel.Low => (4096, 1),
        QualityLevel.Medium => (4096, 2),
        _ => (8192, 1),
    };

    int _pendingSize;
    int _textureIndex;

    public IReadOnlyList<Texture> TextureList => pages;

    /// <summary>Puts a renderer's sprite on the page that is being filled. One that is full is made first, unless it is the last.</summary>
    public void AddToAtlas(SpriteRenderer renderer, bool needPhysicsShape)
    {
        if (known.TryAdd(renderer.Sprite!, needPhysicsShape))
        {
            var size = renderer.Sprite!.Texture.Width * renderer.Sprite.Texture.Height;
            if (_pendingSize + size >= totalSize / setting.TextureCount && _textureIndex < setting.TextureCount - 1)
                GenerateLast();
            _pendingSize += size;
        }
        _pendingList.Add(renderer);
    }

    /// <summary>Makes a page of what waits. What does not fit on one keeps its own sprites.</summary>
    public void GenerateLast()
    {
        var waiting = _pendingList.Where(static renderer => renderer.Exists() && renderer.Sprite != null).ToList();
        _pendingList.Clear();
        (_pendingSize, _textureIndex) = (0, _textureIndex + 1);
        var textures = waiting.Select(static renderer => renderer.Sprite!.Texture).Distinct().ToList();
        if (textures.Count == 0)
            return;
        if (TexturePacker.Pack(nameof(RuntimeAtlas), textures, setting.MaxSize) is not var (page, places))
        {
            Log.Error($"{textures.Count} textures do not fit on a page of {setting.MaxSize} pixels.");
            return;
        }
        pages.Add(page);
        var moved = waiting.Select(static renderer => renderer.Sprite!).Distinct().ToDictionary(static sprite => sprite, sprite => Move(sprite, page, places[textures.IndexOf(sprite.Texture)]));
        foreach (var renderer in waiting)
            renderer.Sprite = moved[renderer.Sprite!];
    }

    /// <summary>Forgets which sprites it knows. The pages stay.</summary>
    public void ClearTemp()
    {
        known.Clear();
        _pendingList.Clear();
        (_pendingSize, _textureIndex) = (0, 0);
    }

    /// <summary>Lets go of all pages, whoever shows them.</summary>
    public void ReleaseRuntimeTexture()
    {
        pages.ForEach(static page => page.Dispose());
        pages.Clear();
    }

    /// <summary>The same sprite on the page.</summary>
    Sprite Move(Sprite sprite, Texture page, Box place)
    {
        var scale = place.Size / new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        return new()
        {
            Name = $"RT_{sprite.Name}",
            Texture = page,
            Pixels = new(place.Min + sprite.Pixels.Min * scale, sprite.Pixels.Size * scale),
            Size = sprite.Size,
            Pivot = sprite.Pivot,
            Border = sprite.Border,
            Outline = known.GetValueOrDefault(sprite) ? sprite.Outline : [],
        };
    }
}

/// <summary>Packs what objects show into atlases while the game runs: one for each world, or one for all.</summary>
public class RuntimeAtlasManager : GlobalSystem<RuntimeAtlasManager>
{
    const int ONE_SINGLE_ATLAS_ID = 9;

    /// <summary>Pixels that an atlas may have in all.</summary>
    const int TotalSize = 68_054_533;

    /// <summary>A sprite of this name lies below many things and stays where it is.</summary>
    const string Shadow = "shadow";

    readonly Dictionary<int, RuntimeAtlas> _bilinearFilterAtlasDic = [];

    public IReadOnlyDictionary<int, RuntimeAtlas> Atlases => _bilinearFilterAtlasDic;

    /// <summary>Collects all sprites at and below an object. The last page is made by <see cref="GenerateLast"/>.</summary>
    public void Replace(bool oneAtlas, int worldId, SceneObject? thing, bool needPhysicsShape)
    {
        if (!thing.Exists())
            return;
        var key = KeyOf(oneAtlas, worldId);
        if (!_bilinearFilterAtlasDic.TryGetValue(key, out var atlas))
            _bilinearFilterAtlasDic[key] = atlas = new(TotalSize);
        foreach (var renderer in thing.GetAllBelow<SpriteRenderer>(hidden: true))
            if (renderer.Sprite is { Name: not Shadow })
                atlas.AddToAtlas(renderer, needPhysicsShape);
    }

    public void GenerateLast(bool oneAtlas, int worldId) => _bilinearFilterAtlasDic.GetValueOrDefault(KeyOf(oneAtlas, worldId))?.GenerateLast();
    public void ClearTemp(bool oneAtlas, int worldId) => _bilinearFilterAtlasDic.GetValueOrDefault(KeyOf(oneAtlas, worldId))?.ClearTemp();

    public void ReleaseRuntimeTexture()
    {
        foreach (var atlas in _bilinearFilterAtlasDic.Values)
            atlas.ReleaseRuntimeTexture();
    }

    static int KeyOf(bool oneAtlas, int worldId) => oneAtlas ? ONE_SINGLE_ATLAS_ID : worldId;
}
