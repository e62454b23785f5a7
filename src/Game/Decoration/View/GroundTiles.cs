namespace Decoration;

/// <summary>The ground below the village, cut into tiles. Only those that the camera sees, or soon may see, are in memory.</summary>
public class GroundTiles : Component
{
    /// <summary>So many world units out of sight a tile comes, and so many it goes.</summary>
    const float Ahead = 1.5f, Behind = 4;

    readonly List<SpriteRenderer> tiles = [];
    readonly HashSet<SpriteRenderer> coming = [];

    /// <summary>Where the tiles' textures lie, which are called like their objects.</summary>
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
        var path = $"{Folder}/{tile.Object.Name}";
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

    static void Show(SpriteRenderer tile, Texture? texture)
    {
        if (texture != null)
            tile.Sprite = new() { Name = tile.Object.Name, Texture = texture, Pixels = new(default, new(texture.Width, texture.Height)), Size = new(texture.Width, texture.Height), Pivot = default };
    }

    /// <summary>Nobody else shows a tile, so its texture can go at once.</summary>
    static void Unload(SpriteRenderer tile)
    {
        tile.Sprite?.Texture.Dispose();
        tile.Sprite = null;
    }
}
