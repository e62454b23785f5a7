namespace Willowmend.Engine;

/// <summary>
/// Reads assets from the bundles below its folders; where several folders have a bundle, the first one's counts. A bundle
/// stays in memory for a while after its last use. Any thread may ask.
/// </summary>
public sealed class BundleStore : IAssetSource
{
    readonly AssetLibrary library;
    readonly Clocks? clocks;
    readonly Lock gate = new();
    readonly Dictionary<string, OpenBundle?> byFolder = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, OpenBundle> byName = new(StringComparer.OrdinalIgnoreCase);
    string[] folders = [];

    internal BundleStore(AssetLibrary library, Clocks? clocks) => (this.library, this.clocks) = (library, clocks);

    /// <summary>Seconds for which a bundle stays in memory after its last use.</summary>
    public double KeepSeconds { get; set; } = 20;

    /// <summary>
    /// Told of a file that is no whole bundle, on any thread. If it deletes the file, the next folder's bundle stands in.
    /// </summary>
    public Action<string>? Damaged { get; set; }

    public bool IsEmpty => folders.Length == 0;

    double Now => clocks?.Seconds ?? 0;

    /// <summary>Adds a folder that holds bundles, "ui/common.ab" and so on; one that is there already changes its place.</summary>
    /// <param name="first">Lets its bundles go before those of the other folders.</param>
    public void Add(string folder, bool first = false)
    {
        var others = folders.Where(other => other != folder);
        folders = first ? [folder, .. others] : [.. others, folder];
        Forget();
    }

    /// <inheritdoc/>
    public object? Load(Type type, AssetPath path)
    {
        var kind = AssetKinds.Of(type);
        return Use(path, (bundle, file) =>
        {
            if (bundle.Find(kind.Name, path.Name) is not { } data)
                return null;
            try
            {
                var asset = kind.Read(new(path, data, library));
                if (asset is Texture texture)
                    texture.Spare = () => (Texture?)LoadWithout(file, type, path);
                return asset;
            }
            catch (Exception error) when (error is not InvalidDataException)
            {
                // Damaged bytes may lead the reader anywhere.
                throw new InvalidDataException($"The {kind.Name} \"{path}\" is damaged.", error);
            }
        });
    }

    /// <inheritdoc/>
    public bool Has(Type type, AssetPath path)
    {
        try { return Use(path, (bundle, _) => bundle.Has(AssetKinds.Of(type).Name, path.Name)); }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"Looking for \"{path}\"", error);
            return false;
        }
    }

    /// <inheritdoc/>
    public void Forget()
    {
        lock (gate)
        {
            byName.Clear();
            byFolder.Clear();
        }
    }

    /// <summary>Reads one bundle anew when next asked for it.</summary>
    public void Forget(string name)
    {
        lock (gate)
        {
            byName.Remove(name);
            byFolder.Clear();
        }
    }

    /// <summary>Lets go of all bundles.</summary>
    public void Release() => Close(double.PositiveInfinity);

    /// <summary>Lets go of the bundles that were not used for a while.</summary>
    public void Sweep() => Close(Now - KeepSeconds);

    void Close(double unusedSince)
    {
        lock (gate)
            foreach (var (_, entry) in byName)
                if (entry.LastUse < unusedSince)
                    entry.Close();
    }

    /// <summary>Loads an asset whose bytes in a file were found damaged later. Null while that file is still there.</summary>
    object? LoadWithout(string damaged, Type type, AssetPath path)
    {
        if (File.Exists(damaged))
        {
            Damaged?.Invoke(damaged);
            if (File.Exists(damaged))
                return null;
            Forget();
        }
        try { return Load(type, path); }
        catch (InvalidDataException error)
        {
            Log.Error($"What stands in for \"{path}\" is damaged, too", error);
            return null;
        }
    }

    T? Use<T>(AssetPath path, Func<Bundle, string, T?> use)
    {
        OpenBundle? entry;
        lock (gate)
            entry = For(path.Folder);
        if (entry == null)
            return default;
        try { return use(entry.Open(Now), entry.File); }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            // Somebody deleted it meanwhile.
        }
        catch (InvalidDataException) when (Damaged != null)
        {
            Damaged(entry.File);
            if (File.Exists(entry.File))
                throw;
        }
        Forget();
        return Use(path, use);
    }

    /// <summary>A folder without a bundle of its own lies in the nearest one above it.</summary>
    OpenBundle? For(string folder)
    {
        if (byFolder.TryGetValue(folder, out var known))
            return known;
        return byFolder[folder] = Named(Bundle.FileOf(folder)) ?? (folder.LastIndexOf('/') is > 0 and var end ? For(folder[..end]) : null);
    }

    OpenBundle? Named(string name)
    {
        if (byName.TryGetValue(name, out var known))
            return known;
        var file = AssetPath.TryParse(name, out _) ? folders.Select(folder => Path.Combine(folder, name)).FirstOrDefault(File.Exists) : null;
        return file == null ? null : byName[name] = new(file);
    }

    sealed class OpenBundle(string file)
    {
        Bundle? bundle;

        public string File => file;
        public double LastUse { get; private set; }

        public Bundle Open(double now)
        {
            lock (this)
            {
                LastUse = now;
                return bundle ??= Bundle.Open(file);
            }
        }

        public void Close() => bundle = null;
    }
}
