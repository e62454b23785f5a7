namespace ZorvanSDK;

/// <summary>The bus on which the SDK tells the game what happens.</summary>
public sealed class EventManager : SubjectAggregation
{
    static readonly PerRuntime<EventManager> instance = new(() => new EventManager());

    EventManager() => DrainEveryFrame();

    public static EventManager Instance => instance.Value;
}
