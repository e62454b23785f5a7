/// <summary>
/// Tells listeners of events, by name. A queued event reaches those who listen when the queue is drained; one that nobody
/// listens to when it is sent is dropped.
/// </summary>
/// <param name="complain">
/// Hears of a listener that throws, after which the others are told all the same. Without it the exception goes to whoever
/// sent the event or drains the queue, and the rest of the queue waits for the next time.
/// </param>
public class EventBus(Action<Exception>? complain = null)
{
    readonly Lock gate = new();
    readonly Dictionary<string, Listener[]> listeners = [];
    readonly Queue<BaseEvent> queue = new();

    /// <summary>How many listen, to whatever.</summary>
    public int Count
    {
        get
        {
            lock (gate)
                return listeners.Values.Sum(static present => present.Length);
        }
    }

    public void AddEventListener(string type, Action<BaseEvent> listener) => Add(type, new(listener, listener));

    /// <summary>Listens to events of a class.</summary>
    public void AddEventListener<T>(Action<T> listener) where T : BaseEvent, INamedEvent =>
        Add(T.Name, new(listener, happened => listener(happened as T ?? throw new InvalidOperationException(
            $"{happened.type} was sent as a {happened.GetType().Name}, but is a {typeof(T).Name} to those who hear it"))));

    /// <summary>Takes away the entry of this listener that was added last.</summary>
    public void RemoveEventListener(string type, Action<BaseEvent> listener) => Remove(type, listener);

    public void RemoveEventListener<T>(Action<T> listener) where T : BaseEvent, INamedEvent => Remove(T.Name, listener);

    /// <summary>Queues an event, from any thread; false when nobody listens.</summary>
    public bool DispatchEvent(string type)
    {
        lock (gate)
            return listeners.ContainsKey(type) && Enqueue(new(type));
    }

    public bool DispatchEvent(BaseEvent? evt)
    {
        lock (gate)
            return evt != null && Audience(evt) != null && Enqueue(evt);
    }

    /// <summary>Calls the listeners now; false when there are none.</summary>
    public bool DispatchEventImmediately(string type) => AudienceOf(type) is { } audience && Tell(audience, new(type));

    public bool DispatchEventImmediately(BaseEvent evt) => Audience(evt) is { } audience && Tell(audience, evt);

    /// <summary>Removes every listener of every name.</summary>
    public void ClearEvent()
    {
        lock (gate)
            listeners.Clear();
    }

    /// <summary>Delivers the queue in order, together with what listeners add to it meanwhile.</summary>
    public void Drain()
    {
        while (Next() is { } evt)
            if (Audience(evt) is { } audience)
                Tell(audience, evt);
    }

    /// <summary>Drains the queue in every frame from now on.</summary>
    protected void DrainEveryFrame() =>
        new SceneObject(GetType().FullName + " (Singleton)") { Survives = true }.Add<Frames>().Bus = this;

    internal void Remove(string type, Delegate listener)
    {
        lock (gate)
        {
            if (!listeners.TryGetValue(type, out var present))
                return;
            var last = Array.FindLastIndex(present, entry => entry.Added.Equals(listener));
            if (last < 0)
                return;
            if (present.Length == 1)
                listeners.Remove(type);
            else
                listeners[type] = [.. present[..last], .. present[(last + 1)..]];
        }
    }

    private protected Listener[]? AudienceOf(string type)
    {
        lock (gate)
            return listeners.GetValueOrDefault(type);
    }

    Listener[]? Audience(BaseEvent evt) => evt.Audience ?? AudienceOf(evt.type);

    void Add(string type, Listener listener)
    {
        lock (gate)
            listeners[type] = [.. listeners.GetValueOrDefault(type) ?? [], listener];
    }

    bool Enqueue(BaseEvent evt)
    {
        queue.Enqueue(evt);
        return true;
    }

    BaseEvent? Next()
    {
        lock (gate)
            return queue.TryDequeue(out var evt) ? evt : null;
    }

    bool Tell(Listener[] audience, BaseEvent evt)
    {
        foreach (var listener in audience)
            try
            {
                listener.Tell(evt);
            }
            catch (Exception error) when (complain != null)
            {
                complain(error);
            }
        return true;
    }

    /// <summary>Who listens: the function that was added, by which it is found again, and the way to call it.</summary>
    internal readonly record struct Listener(Delegate Added, Action<BaseEvent> Tell);

    sealed class Frames : Component
    {
        public EventBus? Bus;

        protected override void Updated() => Bus?.Drain();
    }
}
