/// <summary>What one owner hears on the global bus. All of it ends together.</summary>
public sealed class EventListeners
{
    readonly List<(string Type, Action<BaseEvent> Listener)> listeners = [];

    public void Add(string type, Action<BaseEvent> listener)
    {
        listeners.Add((type, listener));
        EventDispatcher.Instance.AddEventListener(type, listener);
    }

    public void Clear()
    {
        foreach (var (type, listener) in listeners)
            EventDispatcher.Instance.RemoveEventListener(type, listener);
        listeners.Clear();
    }
}
