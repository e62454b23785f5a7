namespace Willowmend.Engine;

/// <summary>All kinds of assets that bundles can hold.</summary>
public static class AssetKinds
{
    static readonly AssetKind[] all =
    [
        new SoundClipKind(),
        new VideoClipKind(),
        new TextFileKind(),
        new ControllerKind(),
        new RigKind(),
        new ParticleEffectKind(),
        new TextureKind(),
        new SpriteAtlasKind(),
        new MeshKind(),
        new FontKind(),
        new FontFaceKind(),
        new TextStyleKind(),
        new TemplateKind(),
    ];

    static readonly Dictionary<Type, AssetKind> byType = all.ToDictionary(kind => kind.Type);

    public static bool Knows(Type type) => byType.ContainsKey(type);

    /// <summary>The kind of this name in bundles; null for none.</summary>
    public static AssetKind? Named(string name) => Array.Find(all, kind => kind.Name == name);

    /// <summary>The kind that stores this class. Asking for a class that no kind stores is a mistake in the code.</summary>
    public static AssetKind Of(Type type) =>
        byType.GetValueOrDefault(type) ?? throw new ArgumentException($"No asset kind stores {type.Name}; add one to AssetKinds.");
}
