/// <summary>The player paid for a place, which is to get its first look now.</summary>
public sealed record PlaceRestored(DecoNode Place) : BaseEvent(Name), INamedEvent
{
    public static string Name => nameof(PlaceRestored);
}

/// <summary>All places of an area have their looks.</summary>
public sealed record AreaRestored(DecoArea Area) : BaseEvent(Name), INamedEvent
{
    public static string Name => nameof(AreaRestored);
}

/// <summary>The bubbles over the places that can be restored come up or go.</summary>
/// <param name="IsRefresh">Has each bubble look anew whether it belongs there, also if all are as wanted.</param>
public sealed record BuildBubblesShown(bool AreShown, bool IsRefresh = false) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.SHOW_BUILD_BUBBLE;
}

/// <summary>The selected place of the world is for sale.</summary>
/// <param name="IsWanted">The player has already said that he buys it.</param>
public sealed record NodeOffered(bool IsWanted) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.SHOW_NODE_BUY;
}

/// <summary>The selected place of the world offers its looks.</summary>
/// <param name="IsFirstBuy">It was just bought and has none yet.</param>
public sealed record NodeSelected(int ItemId, bool IsFirstBuy) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.SELECT_NODE;
}

/// <summary>The player tries a look on.</summary>
public sealed record LookTried(int NodeId, int ItemId, bool IsFirstBuy) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.SELECT_ONE_ITEM;
}

/// <summary>A finger rests on a place: soon its looks are offered.</summary>
/// <param name="Screen">Where the finger is, in units of the layout.</param>
public sealed record LongPressArrowShown(Vector2 Screen) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.SHOW_OR_HIDE_LONG_PRESS_ARROW;
}

/// <summary>The player is done with a place, and the village's screen comes back.</summary>
public sealed record NodeLeft() : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.HIDE_NODE_BUY;
}

/// <summary>Shows looks at their places, as those that an event gives. The player ends it.</summary>
public sealed record LooksPreviewed(IReadOnlyList<int> ItemIds) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.NODE_PREVIEW;
}

/// <summary>Leads the player to where he should go on.</summary>
/// <param name="From">The place at which he was.</param>
public sealed record SuggestedNodeSought(DecoNode? From = null) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.FocusOnSuggestNode;
}
