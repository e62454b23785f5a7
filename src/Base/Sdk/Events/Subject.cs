namespace ZorvanSDK;

/// <summary>An event that can be fired.</summary>
public interface ISubject
{
    void Trigger();
}

/// <summary>Wants to be told of events of one class.</summary>
public interface IEventHandler<in T>
{
    void OnNotify(T message);
}

/// <summary>A handler made of a function. Keep it to unsubscribe.</summary>
public sealed class EventFunctor<T>(Action<T>? functor) : IEventHandler<T>
{
    public void OnNotify(T message) => functor?.Invoke(message);
}

/// <summary>Base of every event class. An event carries the handlers that were subscribed when it was obtained.</summary>
public abstract class Subject<T> : ISubject where T : Subject<T>, new()
{
    IEventHandler<T>[] handlers = [];

    /// <summary>Tells the handlers now, on this thread. One that throws ends the round.</summary>
    public virtual void Trigger()
    {
        foreach (var handler in handlers)
            Notify(handler);
    }

    /// <summary>Tells the handlers in the next frame, on the main loop, from whatever thread.</summary>
    public virtual void TriggerInMainThread() => EventSpawner.Instance.TriggerInMainThread(this);

    public void Notify(IEventHandler<T>? handler) => handler?.OnNotify((T)this);

    /// <summary>A fresh event with the same handlers.</summary>
    public T Clone() => new() { handlers = handlers };

    public void Subscribe(IEventHandler<T> handler)
    {
        if (!handlers.Contains(handler))
            handlers = [.. handlers, handler];
    }

    public void Unsubscribe(IEventHandler<T> handler) => handlers = [.. handlers.Where(other => other != handler)];
}
