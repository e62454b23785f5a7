namespace ZorvanSDK;

/// <summary>A hub of typed events that belongs to one scene object.</summary>
public class SceneObjectSubject : Component
{
    readonly SubjectAggregation container = new();

    public EventFunctor<T> Subscribe<T>(Action<T> functor) where T : Subject<T>, new() => container.Subscribe(functor);
    public bool Subscribe<T>(IEventHandler<T> handler) where T : Subject<T>, new() => container.Subscribe(handler);
    public bool Unsubscribe<T>(IEventHandler<T> handler) where T : Subject<T>, new() => container.Unsubscribe(handler);
    public T Notification<T>() where T : Subject<T>, new() => container.Trigger<T>();
}

/// <summary>Reaches the hub of a scene object. Without an object or a hub there is a warning and nobody is told.</summary>
public static class SceneObjectSubjectExtensions
{
    public static T Notification<T>(this SceneObject? thing) where T : Subject<T>, new() => Hub(thing)?.Notification<T>() ?? new T();
    public static bool Subscribe<T>(this SceneObject? thing, IEventHandler<T> handler) where T : Subject<T>, new() => Hub(thing)?.Subscribe(handler) ?? false;
    public static bool Unsubscribe<T>(this SceneObject? thing, IEventHandler<T> handler) where T : Subject<T>, new() => Hub(thing)?.Unsubscribe(handler) ?? false;

    static SceneObjectSubject? Hub(SceneObject? thing)
    {
        var hub = thing?.Get<SceneObjectSubject>();
        if (hub == null)
            Log.Warning($"No event hub on {thing?.Name ?? "a missing scene object"}");
        return hub;
    }
}
