namespace Deco.World;

/// <summary>What the player does with a single finger on the village: a tap makes a place jump or offers it, a long press lets its look be changed.</summary>
public partial class DecoWorld
{
    enum TouchStatus { None, Begin, ArrowTip, LongPress }

    const float ArrowTipSeconds = 0.3f;
    const float LongPressSeconds = 0.5f;

    /// <summary>So far the finger of a tap may slip, in units of the layout. From there on it moves the map and does nothing else.</summary>
    public const float MostTravel = 14;

    TouchStatus touchStatus;
    Vector2 touchStart;
    double touchStartTime;

    /// <summary>True when a lies nearer to the viewer than b.</summary>
    public static bool FrontTest(float a, float b) => a < b;

    /// <summary>Makes a place, or the area touched last, the one that the player works on.</summary>
    public void Select(DecoNode? node, int itemId, bool fromFirstBuy)
    {
        SelectedNode = node;
        SelectedArea = node?.Area ?? SelectedArea;
        if (SelectedArea is { IsUnlock: true })
            EventDispatcher.Instance.DispatchEventImmediately(new NodeSelected(itemId, fromFirstBuy));
    }

    void UpdateTouch()
    {
        var input = Runtime.Current.Input;
        if (!input.Switch.IsOn || MainDecorationController.mainController is not { Status: not DecoUIStatus.Decoration } || DecoManager.Instance.IsPauseMove)
            return;
        if (touchStatus == TouchStatus.None)
        {
            if (input.WorldTouches is [{ Phase: TouchPhase.Began } first])
                Begin(first.Position);
            return;
        }
        if (touchStatus == TouchStatus.LongPress)
        {
            touchStatus = TouchStatus.None;
            Select(SelectedNode, 0, fromFirstBuy: SelectedNode is { IsFinish: false });
            return;
        }
        var seconds = Time.Seconds - touchStartTime;
        if (input.WorldTouches is not [var touch] || touch.Phase == TouchPhase.Cancelled || Vector2.Distance(touch.Position, touchStart) >= MostTravel)
            touchStatus = TouchStatus.None;
        else if (touchStatus == TouchStatus.ArrowTip && seconds >= LongPressSeconds)
            touchStatus = TouchStatus.LongPress;
        else if (!touch.IsDown)
        {
            touchStatus = TouchStatus.None;
            Tap();
        }
        else if (touchStatus == TouchStatus.Begin && seconds >= ArrowTipSeconds)
        {
            touchStatus = TouchStatus.ArrowTip;
            if (SelectedNode != null)
                EventDispatcher.Instance.DispatchEvent(new LongPressArrowShown(touchStart));
        }
    }

    /// <summary>A place with a bubble does what the bubble does. Any other jumps, also a ruin that waits for its turn.</summary>
    void Tap()
    {
        if ((SelectedNode ?? SelectedArea?.NodeTouchTest(touchStart, withLocked: true)) is not { } place)
            return;
        if (NodeBubbleManager.Instance.GetBubble(NodeBubbleManager.BubbleType.Normal, place) is { IsActive: true })
            DecoManager.Instance.SelectNode(place);
        else
            place.OnTap();
    }

    /// <summary>Finds out what the finger is on. Only a place that belongs to the player can be chosen this way.</summary>
    void Begin(Vector2 screen)
    {
        (touchStatus, touchStart, touchStartTime) = (TouchStatus.Begin, screen, Time.Seconds);
        SelectedArea = null;
        DecoNode? touched = null;
        foreach (var area in areas.Values)
            if (area.Graphic.Contains(screen))
            {
                SelectedArea = area;
                touched = area.NodeTouchTest(screen);
                if (touched != null)
                    break;
            }
        if (touched is { IsOwned: false })
            touched = null;
        if (SelectedNode != null)
        {
            // At once: in the next frame he may have arrived at a place already.
            EventDispatcher.Instance.DispatchEventImmediately(new NodeLeft());
            if (touched != SelectedNode)
                EventDispatcher.Instance.DispatchEvent(EventEnum.UNSELECT_NODE);
        }
        SelectedNode = touched;
    }
}
