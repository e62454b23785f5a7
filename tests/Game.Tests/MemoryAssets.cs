namespace Willowmend.Game.Tests;

/// <summary>Assets that a test writes down itself.</summary>
public sealed class MemoryAssets : IAssetSource
{
    readonly Dictionary<(Type, AssetPath), object> assets = [];

    public object? Load(Type type, AssetPath path) => assets.GetValueOrDefault((type, path));

    public void Add(string path, string text) => assets[(typeof(TextFile), AssetPath.Parse(path))] = new TextFile(text);
}
