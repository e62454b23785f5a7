namespace Willowmend.Engine;

/// <summary>Gives assets by class and path.</summary>
public interface IAssetSource
{
    /// <summary>The asset, or null when there is none. Missing is an ordinary answer; damaged is an exception that names the file.</summary>
    object? Load(Type type, AssetPath path);

    /// <summary>Whether <see cref="Load"/> would find the asset.</summary>
    bool Has(Type type, AssetPath path) => Load(type, path) != null;

    /// <summary>Reads everything anew when next asked for it. Whoever holds an asset keeps it.</summary>
    void Forget() { }
}

public static class AssetSources
{
    /// <inheritdoc cref="IAssetSource.Load"/>
    public static T? Load<T>(this IAssetSource source, AssetPath path) where T : class => (T?)source.Load(typeof(T), path);
}
