namespace Willowmend.Engine;

/// <summary>Sprites that share a few textures and are found by their exact names.</summary>
public sealed class SpriteAtlas
{
    readonly Dictionary<string, Sprite> byName;

    public SpriteAtlas(string name, IEnumerable<Sprite> sprites) =>
        (Name, byName) = (name, sprites.ToDictionary(sprite => sprite.Name, StringComparer.Ordinal));

    public string Name { get; }
    public IReadOnlyCollection<Sprite> Sprites => byName.Values;

    /// <summary>Where the content build puts an atlas, in full size or in half. Folders before the name do not count.</summary>
    public static string PathOf(string atlas, bool half = false)
    {
        var name = atlas[(atlas.LastIndexOf('/') + 1)..];
        return $"SpriteAtlas/{name}/{(half ? "Sd" : "Hd")}/{name}";
    }

    public Sprite? Find(string name) => byName.GetValueOrDefault(name);
}
