/// <summary>The names of the merge board's events on the global bus.</summary>
public static class MergeEvent
{
    public const string MERGE_BOARD_DRAGIN = nameof(MERGE_BOARD_DRAGIN);
    public const string MERGE_BOARD_POINTERUP = nameof(MERGE_BOARD_POINTERUP);
    public const string MERGE_BOARD_REFRESH = nameof(MERGE_BOARD_REFRESH);
    public const string MERGE_BOARD_MARKS = nameof(MERGE_BOARD_MARKS);
    public const string MERGE_BAG_REFRESH = nameof(MERGE_BAG_REFRESH);
    public const string MERGE_REWARD_REFRESH = nameof(MERGE_REWARD_REFRESH);
    public const string MERGE_BORAD_SELECTED_GRID = nameof(MERGE_BORAD_SELECTED_GRID);
    public const string MERGE_BORAD_SELL_ITEM = nameof(MERGE_BORAD_SELL_ITEM);
    public const string MERGE_BORAD_REFRESH_ENERGY_TORREND = nameof(MERGE_BORAD_REFRESH_ENERGY_TORREND);
    public const string MERGE_INFO_PRODUCT_EXPLAIN = nameof(MERGE_INFO_PRODUCT_EXPLAIN);
    public const string DO_REFRESH_EXPERENCE = nameof(DO_REFRESH_EXPERENCE);
    public const string LEVELUP_TASK_REFRESH = nameof(LEVELUP_TASK_REFRESH);
    public const string DAILYDEALS_PURCHASE_SUCCESS = nameof(DAILYDEALS_PURCHASE_SUCCESS);
    public const string ZIRERAR_MERGE_REWARD_REFRESH = nameof(ZIRERAR_MERGE_REWARD_REFRESH);
}

/// <summary>Another thing lies in a cell of a board. It came from the old cell, or from none (-1), and took the old thing's place.</summary>
public sealed record CellChanged(int Board, int Index, int OldIndex, RefreshItemSource Source, int Id, int OldId) : BaseEvent(Name), INamedEvent
{
    public static string Name => MergeEvent.MERGE_BOARD_REFRESH;
}

/// <summary>A thing is new on the board or in its cell: it was made, given, or freed. What comes back from the bag is not.</summary>
public sealed record ThingMade(int Id, int Cell) : BaseEvent(Name), INamedEvent
{
    public static string Name => nameof(ThingMade);
}

/// <summary>Two things became another one, which lies in this cell. Told before the call returns that merged them.</summary>
public sealed record ThingsMerged(int Made, int Old, int Cell) : BaseEvent(Name), INamedEvent
{
    public static string Name => nameof(ThingsMerged);
}

/// <summary>The player chose a cell, or none: then both are 0.</summary>
public sealed record CellSelected(int Index, int Id) : BaseEvent(Name), INamedEvent
{
    public static string Name => MergeEvent.MERGE_BORAD_SELECTED_GRID;
}

/// <summary>The thing in a cell is sold, but still there.</summary>
public sealed record ItemSold(int Index) : BaseEvent(Name), INamedEvent
{
    public static string Name => MergeEvent.MERGE_BORAD_SELL_ITEM;
}

/// <summary>Something of the board is dragged over a part of the window on which it can be dropped.</summary>
public sealed record DraggedOver(SceneObject Area) : BaseEvent(Name), INamedEvent
{
    public static string Name => MergeEvent.MERGE_BOARD_DRAGIN;
}

/// <summary>The player let go of what was dragged.</summary>
public sealed record DroppedOn(SceneObject Area) : BaseEvent(Name), INamedEvent
{
    public static string Name => MergeEvent.MERGE_BOARD_POINTERUP;
}
