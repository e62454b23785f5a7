namespace Willowmend.Game.Tests;

/// <summary>Assets that a test writes down itself.</summary>
public sealed class MemoryAssets : IAssetSource
{
    readonly Dictionary<(Type, AssetPath), object> assets = [];

    public object? Load(Type type, AssetPath path) => assets.GetValueOrDefault((type, path));

    public void Add(string path, string text) => Add(path, System.Text.Encoding.UTF8.GetBytes(text));
    public void Add(string path, byte[] bytes) => assets[(typeof(TextFile), AssetPath.Parse(path))] = new TextFile(bytes);
}
