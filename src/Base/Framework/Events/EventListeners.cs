/// <summary>What one owner hears on a bus, the village's unless it names another. All of it ends together.</summary>
public sealed class EventListeners(EventBus? bus = null)
{
    readonly List<(string Type, Delegate Listener)> listeners = [];

    EventBus Bus => bus ?? EventDispatcher.Instance;

    public void Add(string type, Action<BaseEvent> listener)
    {
        listeners.Add((type, listener));
        Bus.AddEventListener(type, listener);
    }

    /// <summary>Listens to events of a class.</summary>
    public void Add<T>(Action<T> listener) where T : BaseEvent, INamedEvent
    {
        listeners.Add((T.Name, listener));
        Bus.AddEventListener(listener);
    }

    public void Clear()
    {
        foreach (var (type, listener) in listeners)
            Bus.Remove(type, listener);
        listeners.Clear();
    }
}
