/// <summary>Keeps some plain objects for reuse. Whoever takes one clears it.</summary>
public class ClassObjectPool<T>(int capacity, Func<T>? createMethod) where T : class
{
    readonly Stack<T> pool = new(capacity);

    public T? Pop() => pool.TryPop(out var kept) ? kept : createMethod?.Invoke();

    /// <summary>Keeps the object if there is room.</summary>
    public void Push(T o)
    {
        if (pool.Count < capacity)
            pool.Push(o);
    }

    public void Clear() => pool.Clear();
}
