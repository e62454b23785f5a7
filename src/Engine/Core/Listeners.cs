namespace Willowmend.Engine;

/// <summary>
/// The handlers of one event, called in the order in which they were added. Handlers may add and remove handlers while
/// they run; one that throws is logged and stops none of the others.
/// </summary>
public abstract class ListenerList<T> where T : Delegate
{
    static readonly T[] none = [];

    T[] handlers = none;
    int fixedCount;

    public int Count => handlers.Length;

    /// <summary>Adds a handler; one added twice runs twice.</summary>
    public void Add(T handler) => handlers = [.. handlers, handler];

    /// <summary>Removes the last entry of this handler, if there is one.</summary>
    public void Remove(T handler)
    {
        var index = Array.LastIndexOf(handlers, handler);
        if (index < 0)
            return;
        handlers = [.. handlers[..index], .. handlers[(index + 1)..]];
        if (index < fixedCount)
            fixedCount--;
    }

    /// <summary>Keeps the handlers that are there now through every later <see cref="Clear"/>.</summary>
    public void KeepThese() => fixedCount = handlers.Length;

    /// <summary>Removes all handlers but the kept ones.</summary>
    public void Clear() => handlers = fixedCount == 0 ? none : handlers[..fixedCount];

    protected ReadOnlySpan<T> Now => handlers;
}

/// <inheritdoc/>
public sealed class Listeners : ListenerList<Action>
{
    public void Call()
    {
        foreach (var handler in Now)
            try { handler(); }
            catch (Exception error) { Log.Error("An event's handler failed", error); }
    }
}

/// <inheritdoc/>
public sealed class Listeners<T> : ListenerList<Action<T>>
{
    public void Call(T value)
    {
        foreach (var handler in Now)
            try { handler(value); }
            catch (Exception error) { Log.Error("An event's handler failed", error); }
    }
}
