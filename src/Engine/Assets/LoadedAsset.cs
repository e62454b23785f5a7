namespace Willowmend.Engine;

/// <summary>An asset that is held for a while after its last use, and known for as long as anybody else uses it.</summary>
sealed class LoadedAsset
{
    WeakReference? known;
    object? held;
    double lastUse;

    /// <summary>Null before it is loaded, and when it has left memory. A texture that was disposed is loaded anew for whoever wants it next.</summary>
    public object? Value => Usable(held) ?? Usable(known?.Target);

    public void Use(object asset, bool hold, double now)
    {
        if (Value != asset)
            known = new(asset);
        if (hold)
            (held, lastUse) = (asset, now);
    }

    public void LetGo() => held = null;

    /// <summary>Lets go of an asset that was not used since then; false once it has left memory.</summary>
    public bool Sweep(double since)
    {
        if (lastUse < since)
            held = null;
        return known is not { IsAlive: false };
    }

    static object? Usable(object? asset) => asset is Texture { IsDisposed: true } ? null : asset;
}
