/// <summary>
/// The windows that are there, each under a key, in layers that lie on one another. The game has one, and so can a mode that
/// keeps windows of its own.
/// </summary>
public sealed class WindowStack<TKey, TWindow>(int layers, IEqualityComparer<TKey>? keys = null) where TKey : notnull where TWindow : Component
{
    readonly OrderedDictionary<TKey, TWindow> held = new(keys);
    readonly List<TWindow>[] order = [.. Enumerable.Range(0, layers).Select(_ => new List<TWindow>())];

    /// <summary>All windows, the first made first.</summary>
    public IReadOnlyCollection<TWindow> All => held.Values;

    /// <summary>The shown and hidden windows that have a place in a layer, from the lowest to the top one.</summary>
    public IEnumerable<TWindow> Ordered => order.SelectMany(layer => layer);

    /// <summary>The window of a key, unless it was destroyed.</summary>
    public TWindow? this[TKey key] => held.TryGetValue(key, out var window) && window.Exists() ? window : null;

    /// <summary>Keeps a window under its key, in the place of an older one.</summary>
    public void Hold(TKey key, TWindow window) => held[key] = window;

    /// <summary>Forgets a key and its window.</summary>
    public void Release(TKey key)
    {
        if (!held.Remove(key, out var window))
            return;
        foreach (var layer in order)
            layer.Remove(window);
    }

    /// <summary>Puts a window on top of its layer.</summary>
    public void Raise(TWindow window, int layer)
    {
        order[layer].Remove(window);
        order[layer].Add(window);
    }

    /// <summary>The topmost window that the caller wants, or null.</summary>
    public TWindow? Top(Func<TWindow, bool> isWanted)
    {
        for (var layer = order.Length - 1; layer >= 0; layer--)
            for (var index = order[layer].Count - 1; index >= 0; index--)
                if (isWanted(order[layer][index]))
                    return order[layer][index];
        return null;
    }
}
