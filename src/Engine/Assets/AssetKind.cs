namespace Willowmend.Engine;

/// <summary>How one kind of asset is stored in bundles.</summary>
public abstract class AssetKind(string name, Type type)
{
    /// <summary>The kind's name in bundles. An asset's name is unique among its kind in one bundle.</summary>
    public string Name { get; } = name;

    /// <summary>The class that callers load.</summary>
    public Type Type { get; } = type;

    public abstract void Write(AssetWriter to, object asset);
    public abstract object Read(AssetReader from);
}

/// <summary>
/// How assets of one class are stored. Derive from it beside the class and add one line to <see cref="AssetKinds"/>:
/// the content build writes with it, the game reads with it.
/// </summary>
public abstract class AssetKind<T>(string name) : AssetKind(name, typeof(T)) where T : class
{
    protected abstract void Write(AssetWriter to, T asset);
    protected abstract T ReadAsset(AssetReader from);

    public sealed override void Write(AssetWriter to, object asset) => Write(to, (T)asset);
    public sealed override object Read(AssetReader from) => ReadAsset(from);
}
