/// <summary>The bus on which the game's features tell each other what happens.</summary>
public sealed class EventDispatcher : EventBus
{
    static readonly PerRuntime<EventDispatcher> instance = new(() => new EventDispatcher());

    EventDispatcher() => DrainEveryFrame();

    public static EventDispatcher Instance => instance.Value;
}
