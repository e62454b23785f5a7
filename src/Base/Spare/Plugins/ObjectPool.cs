namespace Prexel.Helpers;

/// <summary>A pool of plain objects whose class its owner need not know.</summary>
public interface IObjectPool
{
    object Alloc();
    void Free(object obj);
    void Shrink();
}

/// <summary>Keeps objects of a class for the next who needs one. Whoever takes one clears it.</summary>
public sealed class ObjectPoolImp<T> : IObjectPool where T : class, new()
{
    readonly Stack<T> m_CachedObjects = [];

    public T AllocTyped() => m_CachedObjects.TryPop(out var kept) ? kept : new();
    public object Alloc() => AllocTyped();
    public void Free(object obj) => m_CachedObjects.Push((T)obj);

    /// <summary>Drops one half.</summary>
    public void Shrink()
    {
        for (var left = m_CachedObjects.Count / 2; m_CachedObjects.Count > left;)
            m_CachedObjects.Pop();
    }
}

/// <summary>One pool for each class.</summary>
public static class ObjectPool
{
    static readonly PerRuntime<Dictionary<Type, IObjectPool>> m_AllPools = new(static () => []);

    public static ObjectPoolImp<T> Get<T>() where T : class, new()
    {
        if (!m_AllPools.Value.TryGetValue(typeof(T), out var pool))
            m_AllPools.Value[typeof(T)] = pool = new ObjectPoolImp<T>();
        return (ObjectPoolImp<T>)pool;
    }

    public static void Shrink()
    {
        foreach (var pool in m_AllPools.Value.Values)
            pool.Shrink();
    }
}

public static class ListExtensions
{
    /// <summary>Adds all of them, to a new list if there is none.</summary>
    public static List<T> Append<T>(this List<T>? self, IEnumerable<T> him)
    {
        self ??= [];
        self.AddRange(him);
        return self;
    }
}
