namespace TMatch;

/// <summary>What can be pressed on the landing comes in, or leaves.</summary>
public sealed record LobbyMainShowStateEvent(bool enable) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.LobbyMainShowState;
}

/// <summary>Another page of the landing is shown.</summary>
public sealed record LobbyNavigationActiveTypeEvent(UILobbyNavigationBarView.UIType page) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.LobbyNavigationActiveType;
}

/// <summary>Somebody wants the player to see a page of the landing.</summary>
public sealed record JumpToLobbyNavigationTypeEvent(UILobbyNavigationBarView.UIType page) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.JumpToLobbyNavigationType;
}
