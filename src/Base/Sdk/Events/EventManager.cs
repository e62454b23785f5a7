namespace ZorvanSDK;

/// <summary>The SDK's one hub of typed events.</summary>
public class EventManager : SubjectAggregation
{
    static readonly PerRuntime<EventManager> instance = new(() => new EventManager());

    // The spawner is a component, so it has to be there before another thread wants it.
    EventManager() => _ = EventSpawner.Instance;

    public static EventManager Instance => instance.Value;
}
