namespace ZorvanSDK;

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

/// <summary>Base of the SDK's event classes. An event is for those who listened when it was obtained.</summary>
public abstract record Subject<T>() : BaseEvent(Name), INamedEvent where T : Subject<T>, new()
{
    public static string Name => typeof(T).Name;

    /// <summary>Tells the listeners now, on this thread. One that throws ends the round.</summary>
    public void Trigger() => EventManager.Instance.DispatchEventImmediately(this);

    /// <summary>Tells the listeners in the next frame, on the main loop, from whatever thread.</summary>
    public void TriggerInMainThread() => EventManager.Instance.DispatchEvent(this);
}
