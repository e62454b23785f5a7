namespace ZorvanSDK;

/// <summary>A bus for events of the SDK, whose listeners are settled when the event is obtained.</summary>
public class SubjectAggregation : EventBus
{
    public EventFunctor<T> Subscribe<T>(Action<T> functor) where T : Subject<T>, new()
    {
        var handler = new EventFunctor<T>(functor);
        Subscribe(handler);
        return handler;
    }

    /// <summary>Adds a handler; one that is there already is told only once.</summary>
    public bool Subscribe<T>(IEventHandler<T> handler) where T : Subject<T>, new()
    {
        Action<T> notify = handler.OnNotify;
        if (AudienceOf(Subject<T>.Name)?.Any(listener => listener.Added.Equals(notify)) != true)
            AddEventListener(notify);
        return true;
    }

    public bool Unsubscribe<T>(IEventHandler<T> handler) where T : Subject<T>, new()
    {
        RemoveEventListener<T>(handler.OnNotify);
        return true;
    }

    /// <summary>A fresh event for those who listen now. Fill it, then fire it.</summary>
    public T Trigger<T>() where T : Subject<T>, new() => new() { Audience = AudienceOf(Subject<T>.Name) ?? [] };
}
