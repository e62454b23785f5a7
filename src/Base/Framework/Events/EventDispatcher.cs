/// <summary>
/// The global bus of events by name. A queued event reaches its listeners in the bus's next update; one that nobody
/// listens to when it is sent is dropped.
/// </summary>
public class EventDispatcher : Manager<EventDispatcher>
{
    const int LockTimeout = 200;

    readonly Lock gate = new();
    readonly Dictionary<string, Action<BaseEvent>> dicEvent = [];
    readonly Queue<BaseEvent> queueEvent = new();

    public virtual void AddEventListener(string type, Action<BaseEvent> listener)
    {
        lock (gate)
            dicEvent[type] = dicEvent.GetValueOrDefault(type) + listener;
    }

    /// <summary>Takes away the entry of this listener that was added last.</summary>
    public virtual void RemoveEventListener(string type, Action<BaseEvent> listener)
    {
        lock (gate)
        {
            if (!dicEvent.TryGetValue(type, out var listeners))
                return;
            if (listeners - listener is { } left)
                dicEvent[type] = left;
            else
                dicEvent.Remove(type);
        }
    }

    /// <summary>Queues an event, from any thread; false when nobody listens or the bus is busy for too long.</summary>
    public bool DispatchEvent(string type, params object?[]? datas)
    {
        if (!gate.TryEnter(LockTimeout))
            return false;
        try
        {
            if (!dicEvent.ContainsKey(type))
                return false;
            queueEvent.Enqueue(new BaseEvent(type, datas));
            return true;
        }
        finally
        {
            gate.Exit();
        }
    }

    public virtual bool DispatchEvent(BaseEvent? evt) => evt != null && DispatchEvent(evt.type, evt.datas);

    /// <summary>Calls the listeners now; false when there are none.</summary>
    public bool DispatchEventImmediately(string type, params object?[]? datas)
    {
        Action<BaseEvent>? listeners;
        lock (gate)
            listeners = dicEvent.GetValueOrDefault(type);
        listeners?.Invoke(new BaseEvent(type, datas));
        return listeners != null;
    }

    /// <summary>Removes every listener of every name.</summary>
    public void ClearEvent()
    {
        lock (gate)
            dicEvent.Clear();
    }

    /// <summary>Delivers the queue in order. A listener that throws ends the round; the rest waits for the next frame.</summary>
    protected override void Updated()
    {
        if (queueEvent.Count == 0 || !gate.TryEnter(LockTimeout))
            return;
        try
        {
            while (queueEvent.TryDequeue(out var evt))
                if (dicEvent.TryGetValue(evt.type, out var listeners))
                    listeners(evt);
        }
        finally
        {
            gate.Exit();
        }
    }
}
