/// <summary>
/// An event that has happened. By itself it is only a name; one with contents is a class of its own that derives from it and
/// is an <see cref="INamedEvent"/>.
/// </summary>
public record BaseEvent(string type)
{
    /// <summary>Those who are told, if that was settled before the event was sent.</summary>
    internal EventBus.Listener[]? Audience;
}

/// <summary>An event with contents, which can be listened to by its class. All events of its name are of that class.</summary>
public interface INamedEvent
{
    static abstract string Name { get; }
}
