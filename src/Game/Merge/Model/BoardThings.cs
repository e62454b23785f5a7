/// <summary>Things of the board that belong to events. Each event says what a tap on its own does.</summary>
public sealed class BoardThings : Singleton<BoardThings>
{
    readonly Dictionary<MergeItemType, BoardThing> things = [];

    public IReadOnlyDictionary<MergeItemType, BoardThing> All => things;

    public void Add(MergeItemType kind, BoardThing thing) => things[kind] = thing;

    /// <summary>The event's side of a thing; null for what belongs to none.</summary>
    public BoardThing? Of(TableMergeItem? row) => row == null ? null : things.GetValueOrDefault((MergeItemType)row.type);
}

/// <summary>A kind of thing that an event collects.</summary>
/// <param name="Tile">The tile on the table that it flies to, as <see cref="TableEntries"/> has it.</param>
/// <param name="CanUse">Else it stays where it is.</param>
/// <param name="Use">Takes its points and pays what they bring. The answer counts them up on the tile, when the thing has arrived there.</param>
/// <param name="IsOver">Then all of its kind leave the board, the reward box and the bag.</param>
public sealed record BoardThing(string Tile, Func<bool> CanUse, Func<TableMergeItem, Action<SceneObject>> Use, Func<bool> IsOver)
{
    /// <summary>While it is, it cannot be sold.</summary>
    public Func<bool>? IsWanted { get; init; }

    /// <summary>Reported when one is used, beside its harvest.</summary>
    public MergeEventType? Told { get; init; }

    /// <summary>Where the event notes what leaves, for it may go on.</summary>
    public Func<StorageList<int>?>? TakenBack { get; init; }

    /// <summary>Lines that leave in place of its kind. The player is told before, and gets what the tables say for them.</summary>
    public int[] Lines { get; init; } = [];

    /// <summary>A badge marks the last one of its line as finished.</summary>
    public bool HasStar { get; init; }

    /// <summary>The last one of its line shows that it can be tapped.</summary>
    public bool ShowsTap { get; init; } = true;
}
