/// <summary>What one owner hears on the game's bus. All of it ends together.</summary>
public sealed class EventListeners
{
    readonly List<(string Type, Delegate Listener)> listeners = [];

    public void Add(string type, Action<BaseEvent> listener)
    {
        listeners.Add((type, listener));
        EventDispatcher.Instance.AddEventListener(type, listener);
    }

    /// <summary>Listens to events of a class.</summary>
    public void Add<T>(Action<T> listener) where T : BaseEvent, INamedEvent
    {
        listeners.Add((T.Name, listener));
        EventDispatcher.Instance.AddEventListener(listener);
    }

    public void Clear()
    {
        foreach (var (type, listener) in listeners)
            EventDispatcher.Instance.Remove(type, listener);
        listeners.Clear();
    }
}
