namespace Willowmend.Game.Tests;

/// <summary>Assets that a test writes down itself.</summary>
public sealed class MemoryAssets : IAssetSource
{
    readonly Dictionary<(Type, AssetPath), object> assets = [];

    public object? Load(Type type, AssetPath path) => assets.GetValueOrDefault((type, path));

    public void Add(string path, string text) => Add(path, new TextFile(text));
    public void Add(string path, byte[] bytes) => Add(path, new TextFile(bytes));
    public void Add<T>(string path, T asset) where T : class => assets[(typeof(T), AssetPath.Parse(path))] = asset;
}
