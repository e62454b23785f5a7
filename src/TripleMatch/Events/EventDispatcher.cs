namespace TMatch;

/// <summary>The bus on which the parts of this game tell each other what happens. The village hears nothing of it.</summary>
public sealed class EventDispatcher : EventBus
{
    static readonly PerRuntime<EventDispatcher> instance = new(() => new EventDispatcher());

    EventDispatcher() : base(static error => Log.Error($"Dispatch event exception: {error}")) => DrainEveryFrame();

    public static EventDispatcher Instance => instance.Value;

    public bool DispatchEvent(string type, params object?[] datas) => DispatchEvent(new BaseEvent(type, datas));

    public bool DispatchEventImmediately(string type, params object?[] datas) => DispatchEventImmediately(new BaseEvent(type, datas));
}
