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
