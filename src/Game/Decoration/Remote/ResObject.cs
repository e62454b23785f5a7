namespace Decoration;

/// <summary>An asset of the server that everybody shares who uses it.</summary>
public sealed class AssetData(string key, object loaded)
{
    public string resKey => key;
    public object asset => loaded;

    /// <summary>How many use it.</summary>
    public int refCount { get; internal set; }

    /// <summary>When the last of them let go of it, in seconds since the start.</summary>
    public double lastUsingTime { get; internal set; }
}

/// <summary>What one user holds of an asset. Whoever no longer needs it disposes it.</summary>
public sealed class ResObject(Action<object?>? onReady) : IDisposable
{
    AssetData? data;
    SceneObject? copy;

    public bool Disposed { get; private set; }

    /// <summary>The user's own copy of a template, else the asset itself; null before it is there.</summary>
    public object? GetInstance() => copy ?? data?.asset;

    public void Dispose()
    {
        if (Disposed)
            return;
        Disposed = true;
        if (copy.Exists())
            copy.Destroy();
        if (data != null && --data.refCount == 0)
            data.lastUsingTime = Time.RealSeconds;
        (copy, data) = (null, null);
    }

    /// <summary>Hands the asset over, unless nobody waits for it any more.</summary>
    internal void Load(AssetData loaded)
    {
        if (Disposed || data != null)
            return;
        data = loaded;
        data.refCount++;
        copy = (loaded.asset as Template)?.Make();
        onReady?.Invoke(GetInstance());
    }

    /// <summary>Says that the asset will not come.</summary>
    internal void Fail()
    {
        if (Disposed)
            return;
        onReady?.Invoke(null);
        Dispose();
    }
}
