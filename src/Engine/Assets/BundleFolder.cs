namespace Willowmend.Engine;

/// <summary>Reads assets from the bundles below a folder.</summary>
/// <param name="root">The folder that holds the bundles, "ui/common.ab" and so on.</param>
/// <param name="others">Where the assets lie that these refer to; this folder itself when left out.</param>
public sealed class BundleFolder(string root, IAssetSource? others = null) : IAssetSource
{
    readonly Dictionary<string, Bundle?> open = new(StringComparer.OrdinalIgnoreCase);

    /// <inheritdoc/>
    public object? Load(Type type, AssetPath path)
    {
        if (BundleOf(path.Folder) is not { } bundle)
            return null;
        var kind = AssetKinds.Of(type);
        if (bundle.Find(kind.Name, path.Name) is not { } data)
            return null;
        try { return kind.Read(new(path, data, others ?? this)); }
        catch (Exception error) when (error is EndOfStreamException or FormatException or ArgumentException or OverflowException)
        {
            throw new InvalidDataException($"The {kind.Name} \"{path}\" is damaged.", error);
        }
    }

    /// <inheritdoc/>
    public void Forget() => open.Clear();

    /// <summary>A folder without a bundle of its own lies in the nearest one above it.</summary>
    Bundle? BundleOf(string folder)
    {
        if (open.TryGetValue(folder, out var known))
            return known;
        var file = Path.Combine(root, Bundle.FileOf(folder));
        var bundle = File.Exists(file) ? Bundle.Open(file)
            : folder.LastIndexOf('/') is > 0 and var end ? BundleOf(folder[..end])
            : null;
        return open[folder] = bundle;
    }
}
