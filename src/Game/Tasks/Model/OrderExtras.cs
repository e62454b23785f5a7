/// <summary>What events add to the pay of orders. Each names what it adds when it loads.</summary>
public sealed class OrderExtras : Singleton<OrderExtras>
{
    readonly Dictionary<int, OrderExtra> extras = [];

    public IReadOnlyCollection<OrderExtra> All => extras.Values;

    public void Add(OrderExtra extra) => extras[extra.Id] = extra;

    /// <summary>What comes with an order now, and how much of it.</summary>
    public IEnumerable<(OrderExtra Extra, int Count)> With(StorageTaskItem order) =>
        All.Select(extra => (extra, (extra.Paid ?? extra.Count)(order))).Where(static one => one.Item2 > 0);
}

/// <summary>A resource or a thing of the board that comes with orders, beside their pay, and the badge that says so.</summary>
/// <param name="Badge">The name of its badge on the card.</param>
/// <param name="Count">What the badge says about an order; 0 for none.</param>
public sealed record OrderExtra(int Id, string Badge, Func<StorageTaskItem, int> Count, ItemChangeReason Reason)
{
    /// <summary>What is paid, if that is more than the badge says.</summary>
    public Func<StorageTaskItem, int>? Paid { get; init; }

    /// <summary>A few signs beside the count, such as "X2".</summary>
    public Func<string>? Note { get; init; }

    /// <summary>What a tap on the badge does.</summary>
    public Action? Tapped { get; init; }

    /// <summary>Shows how so many leave the badge. Without it things of the board fly into the reward box.</summary>
    public Action<SceneObject, int>? Show { get; init; }

    /// <summary>How a thing of the board is reported.</summary>
    public MergeEventType? Told { get; init; }
}
