namespace ZorvanSDK;

/// <summary>Knows who listens to which class of events.</summary>
public class SubjectAggregation
{
    readonly Dictionary<Type, ISubject> msgTemplates = [];

    public EventFunctor<T> Subscribe<T>(Action<T> functor) where T : Subject<T>, new()
    {
        var handler = new EventFunctor<T>(functor);
        Subscribe(handler);
        return handler;
    }

    /// <summary>Adds a handler; one that is there already is told only once.</summary>
    public bool Subscribe<T>(IEventHandler<T> handler) where T : Subject<T>, new()
    {
        if (!msgTemplates.TryGetValue(typeof(T), out var template))
            msgTemplates[typeof(T)] = template = new T();
        ((T)template).Subscribe(handler);
        return true;
    }

    public bool Unsubscribe<T>(IEventHandler<T> handler) where T : Subject<T>, new()
    {
        if (msgTemplates.TryGetValue(typeof(T), out var template))
            ((T)template).Unsubscribe(handler);
        return true;
    }

    /// <summary>A fresh event for those who listen now. Fill it, then fire it.</summary>
    public T Trigger<T>() where T : Subject<T>, new() =>
        msgTemplates.TryGetValue(typeof(T), out var template) ? ((T)template).Clone() : new T();
}

/// <summary>The SDK's one hub of typed events.</summary>
public class EventManager : SubjectAggregation
{
    static readonly PerRuntime<EventManager> instance = new(() => new EventManager());

    // The spawner is a component, so it has to be there before another thread wants it.
    EventManager() => _ = EventSpawner.Instance;

    public static EventManager Instance => instance.Value;
}

/// <summary>Fires events of other threads on the main loop, in the order in which they came.</summary>
public class EventSpawner : Manager<EventSpawner>
{
    readonly Lock eventLock = new();
    readonly Queue<ISubject> eventQueue = new();

    public void TriggerInMainThread(ISubject subject)
    {
        lock (eventLock)
            eventQueue.Enqueue(subject);
    }

    public void Trigger(ISubject? subject) => subject?.Trigger();

    protected override void Updated()
    {
        while (Next() is { } subject)
            subject.Trigger();
    }

    ISubject? Next()
    {
        lock (eventLock)
            return eventQueue.TryDequeue(out var next) ? next : null;
    }
}
