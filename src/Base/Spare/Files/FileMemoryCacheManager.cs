namespace ZorvanSDK;

/// <summary>Keeps files in memory, up to 50 MiB. Those that were not asked for longest go first.</summary>
public class FileMemoryCacheManager : Manager<FileMemoryCacheManager>
{
    const int maxMemoryCacheSize = 50 << 20;

    /// <summary>A file of this size and more is not kept.</summary>
    const int maxSingleFileMemoryCacheSize = 5 << 20;

    readonly OrderedDictionary<string, byte[]> dataMemoryCache = [];
    readonly Lock gate = new();

    public int CurrentMemoryCacheSize { get; private set; }

    public void AddDataToMemoryCache(string? key, byte[]? data)
    {
        if (string.IsNullOrEmpty(key) || data is null or { Length: >= maxSingleFileMemoryCacheSize })
            return;
        lock (gate)
        {
            Remove(key);
            while (CurrentMemoryCacheSize + data.Length > maxMemoryCacheSize)
                Remove(dataMemoryCache.GetAt(0).Key);
            dataMemoryCache.Add(key, data);
            CurrentMemoryCacheSize += data.Length;
        }
    }

    /// <summary>The file, or null. It counts as used.</summary>
    public byte[]? GetDataFromMemoryCache(string? key)
    {
        if (string.IsNullOrEmpty(key))
            return null;
        lock (gate)
        {
            if (!dataMemoryCache.Remove(key, out var data))
                return null;
            dataMemoryCache.Add(key, data);
            return data;
        }
    }

    public void ClearMemoryCache()
    {
        lock (gate)
        {
            dataMemoryCache.Clear();
            CurrentMemoryCacheSize = 0;
        }
    }

    void Remove(string key)
    {
        if (dataMemoryCache.Remove(key, out var old))
            CurrentMemoryCacheSize -= old.Length;
    }
}
