namespace ZorvanSDK;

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
