using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Follows one touch over the interface and tells the elements what it does to them.</summary>
sealed class Finger(Interface ui)
{
    /// <summary>How far a finger moves before it drags, in layout units.</summary>
    const float DragDistance = 10;

    UiEvent now = new();
    SceneObject? over;
    SceneObject? clickable;
    SceneObject? draggable;
    bool hasMoved;

    /// <summary>The touch that it follows, or null.</summary>
    internal int? Touch { get; private set; }

    internal void Press(in Touch touch)
    {
        var target = ui.ElementAt(touch.Position);
        now = new() { Touch = touch.Id, Position = touch.Position, PressPosition = touch.Position, Target = target };
        (Touch, hasMoved) = (touch.Id, false);
        Hover(target);
        ui.Select(target.HandlerOf(UiEventKind.Select));
        clickable = target.HandlerOf(UiEventKind.Click);
        draggable = target.HandlerOf(UiEventKind.Drag);
        now.Pressed = target.HandlerOf(UiEventKind.Press) ?? clickable;
        Tell(now.Pressed, UiEventKind.Press);
    }

    internal void Follow(in Touch touch)
    {
        (now.Position, now.Movement) = (touch.Position, touch.Movement);
        hasMoved |= Vector2.Distance(now.Position, now.PressPosition) >= DragDistance;
        // What was pressed at its edge may shrink away from under a finger that rests.
        if (hasMoved || !now.Target.Exists() || !now.Target.IsActive)
            now.Target = ui.ElementAt(touch.Position);
        Hover(now.Target);
        Tell(now.Pressed, UiEventKind.Held);
        if (now.Dragged == null && draggable.Exists() && hasMoved)
            BeginDrag();
        if (touch.Movement != Vector2.Zero)
            Tell(now.Dragged, UiEventKind.Drag);
    }

    internal void Lift(bool isCancelled)
    {
        Touch = null;
        Tell(now.Pressed, UiEventKind.Release);
        if (!isCancelled && clickable.Exists() && now.Target.HandlerOf(UiEventKind.Click) == clickable)
            Tell(clickable, UiEventKind.Click);
        Tell(now.Dragged, UiEventKind.DragEnd);
        Hover(null);
        now.Pressed = null;
        now.Dragged = null;
        clickable = null;
        draggable = null;
    }

    /// <summary>A drag takes the press from any other element, which then gets no click.</summary>
    void BeginDrag()
    {
        now.Dragged = draggable;
        Tell(draggable, UiEventKind.DragBegin);
        if (now.Pressed == draggable)
            return;
        Tell(now.Pressed, UiEventKind.Release);
        (now.Pressed, clickable) = (null, null);
    }

    void Hover(SceneObject? target)
    {
        if (over == target)
            return;
        var old = over;
        over = target;
        for (var at = old; at.Exists() && target?.IsBelow(at) != true; at = at.Parent)
            Tell(at, UiEventKind.Exit);
        for (var at = target; at.Exists() && old?.IsBelow(at) != true; at = at.Parent)
            Tell(at, UiEventKind.Enter);
    }

    void Tell(SceneObject? thing, UiEventKind kind)
    {
        if (thing.Exists())
            thing.Give(kind, now);
    }
}
