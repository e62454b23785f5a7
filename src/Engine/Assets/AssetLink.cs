namespace Willowmend.Engine;

/// <summary>Names an asset and loads it when it is first asked for.</summary>
public sealed class AssetLink<T>(AssetPath path, Func<T?> load) where T : class
{
    readonly Lazy<T?> value = new(load);

    public AssetPath Path { get; } = path;

    /// <summary>The asset, or null when it is missing.</summary>
    public T? Value => value.Value;
}
