namespace TMatch;

/// <summary>The player has more or less of something. Every change tells this.</summary>
/// <param name="Delta">How much more.</param>
/// <param name="Count">What there is now.</param>
public sealed record ItemChangeEvent(int Id, int Delta, int Count) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.ItemChange;
}

/// <summary>The same, for those that show it: sent unless a flight will tell them later.</summary>
public sealed record ItemUpdateEvent(int Id, int Delta, int Count) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.ItemUpdate;
}

/// <summary>Something costs nothing until a moment on the server's clock.</summary>
public sealed record ItemDurationUpdateEvent(int Id, ulong Timestamp) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.ItemDurationUpdate;
}

/// <summary>The player can have more or less of something than before.</summary>
public sealed record ItemMaxUpdateEvent(int Id, int Max) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.ItemMaxUpdate;
}
