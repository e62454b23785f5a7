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

/// <summary>Something waits for the player on a page of the landing.</summary>
/// <param name="Value">How much; 0 for nothing, and below 0 for something that is not counted.</param>
/// <param name="Index">The page, from the left.</param>
public sealed record RedPointEvent(int Value, int Index) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.REDPOINT;
}

/// <summary>Somebody wants the player to see a page of the landing.</summary>
public sealed record JumpToLobbyNavigationTypeEvent(UILobbyNavigationBarView.UIType page) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.JumpToLobbyNavigationType;
}
