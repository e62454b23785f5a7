namespace TMatch;

/// <summary>On a window: finds its parts by their kind and place, and runs in each frame what others ask it to.</summary>
public sealed class UIWidgets : Component
{
    readonly List<Action> _onUpdateCalls = [];

    /// <summary>The part at a place among all of its kind, parents before their children; null beyond the last.</summary>
    public T? Get<T>(int index) where T : Component => ComponentCollector.CollectAll<T>(Object).ElementAtOrDefault(index);

    public void RegisterUpdate(Action call) => _onUpdateCalls.Add(call);
    public void UnregisterUpdate(Action call) => _onUpdateCalls.Remove(call);
    public void UnregisterAllUpdate() => _onUpdateCalls.Clear();

    protected override void Updated()
    {
        foreach (var call in _onUpdateCalls.ToArray())
            call();
    }
}
