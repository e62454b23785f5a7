namespace Willowmend.Engine;

/// <summary>Sprites that share a few textures and are found by their exact names.</summary>
public sealed class SpriteAtlas
{
    readonly Dictionary<string, Sprite> byName;

    public SpriteAtlas(string name, IEnumerable<Sprite> sprites) =>
        (Name, byName) = (name, sprites.ToDictionary(sprite => sprite.Name, StringComparer.Ordinal));

    public string Name { get; }
    public IReadOnlyCollection<Sprite> Sprites => byName.Values;

    /// <summary>Where the content build puts an atlas, in full size or in half: in a folder of its own name, or in the one that it names.</summary>
    public static string PathOf(string atlas, bool half = false)
    {
        var end = atlas.LastIndexOf('/');
        var (folder, name) = end < 0 ? ($"SpriteAtlas/{atlas}", atlas) : (atlas[..end], atlas[(end + 1)..]);
        return $"{folder}/{(half ? "Sd" : "Hd")}/{name}";
    }

    /// <summary>The sprite of this name, or null. Unless it is seen much later, its texture is made ready.</summary>
    public Sprite? Find(string name, bool isSeenSoon = true)
    {
        var sprite = byName.GetValueOrDefault(name);
        if (isSeenSoon)
            sprite?.Texture.Want();
        return sprite;
    }
}
