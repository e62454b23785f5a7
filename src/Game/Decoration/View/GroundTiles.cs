namespace Decoration;

/// <summary>The ground below the village, cut into tiles. Only those that the camera sees, or soon may see, are in memory.</summary>
public class GroundTiles : Component
{
    /// <summary>A tile is loaded once it is this near to what the camera sees, and unloaded when it is this far from it, in world units.</summary>
    const float Ahead = 1.5f, Behind = 4;

    /// <summary>A tile's picture reaches this far into its neighbours, in canvas units.</summary>
    const float Seam = 1;

    readonly List<SpriteRenderer> tiles = [];
    readonly HashSet<SpriteRenderer> coming = [];

    /// <summary>Where the tiles' textures lie, which are called like their objects: those for fine screens below "Hd", the others below "Sd".</summary>
    [Field] public string Folder { get; set; } = "";

    /// <summary>How large a tile is, in world units from its object to the right and up.</summary>
    [Field] public Vector2 TileSize { get; set; }

    protected override void Created() => Object.GetAllBelow(tiles);

    protected override void LateUpdated()
    {
        var camera = DecoSceneRoot.Instance.mSceneCamera;
        var half = new Vector2(camera.HalfHeight * camera.Aspect, camera.HalfHeight) + TileSize / 2;
        var middle = camera.Object.Position.AsVector2() - TileSize / 2;
        foreach (var tile in tiles)
        {
            var way = Vector2.Abs(tile.Object.Position.AsVector2() - middle) - half;
            var outside = Math.Max(way.X, way.Y);
            if (tile.Sprite == null && outside < Ahead)
                Load(tile, isSeen: outside < 0 && camera.Object.IsActive);
            else if (tile.Sprite != null && outside > Behind)
                Unload(tile);
        }
    }

    protected override void Destroyed() => tiles.ForEach(Unload);

    void Load(SpriteRenderer tile, bool isSeen)
    {
        var path = $"{Folder}/{(ResourcesManager.Instance.useSdAtlas ? "Sd" : "Hd")}/{tile.Object.Name}";
        if (isSeen)
            Show(tile, ResourcesManager.Instance.LoadResource<Texture>(path, addToCache: false));
        else if (coming.Add(tile))
            ResourcesManager.Instance.LoadResourceAsync<Texture>(path, texture =>
            {
                coming.Remove(tile);
                if (tile.Exists() && tile.Sprite == null)
                    Show(tile, texture);
            });
    }

    void Show(SpriteRenderer tile, Texture? texture)
    {
        if (texture == null)
            return;
        var pixels = new Vector2(texture.Width, texture.Height);
        tile.Sprite = new()
        {
            Name = tile.Object.Name, Texture = texture, Pixels = new(default, pixels), Pivot = default,
            Size = pixels * (TileSize.X * Sprite.UnitsPerWorldUnit + 2 * Seam) / texture.Width,
        };
    }

    /// <summary>Nobody else shows a tile, so its texture can go at once.</summary>
    static void Unload(SpriteRenderer tile)
    {
        tile.Sprite?.Texture.Dispose();
        tile.Sprite = null;
    }
}
