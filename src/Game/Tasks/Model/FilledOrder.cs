/// <summary>An order that was filled: the things that left the board, with the cells they lay in, and the orders that follow.</summary>
public sealed record FilledOrder(StorageTaskItem Order, IReadOnlyList<(int Cell, int Id)> Things, List<StorageTaskItem> FollowUps)
{
    /// <summary>What events paid beside it.</summary>
    public IReadOnlyList<(OrderExtra Extra, int Count)> Extras { get; init; } = [];
}

/// <summary>The player filled an order. It is paid, and those that follow lie on the table.</summary>
public sealed record OrderFilled(FilledOrder Filled) : BaseEvent(Name), INamedEvent
{
    public static string Name => nameof(OrderFilled);
}
