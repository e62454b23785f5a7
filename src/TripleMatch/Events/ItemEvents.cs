namespace TMatch;

/// <summary>Somebody wants a helper to act. Whoever asks has nothing more to do; what it costs is taken where it acts.</summary>
public sealed record GameItemUseEvent(int itemId) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.GAME_ITEM_USE;
}

/// <summary>The player has more or less of a helper or currency.</summary>
public sealed record GameItemChangeEvent(int itemId) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.GAME_ITEM_CHANGE;
}
