/// <summary>The bubbles over the places that can be restored come up or go.</summary>
public sealed record BuildBubblesShown(bool AreShown) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.SHOW_BUILD_BUBBLE;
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
