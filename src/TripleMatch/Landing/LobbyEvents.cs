namespace TMatch;

/// <summary>What can be pressed on the landing comes in, or leaves.</summary>
public sealed record LobbyMainShowStateEvent(bool enable) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.LobbyMainShowState;
}
