namespace TMatch;

/// <summary>Lies over others and hands on what fingers do, unless its owner wants a drag for itself.</summary>
public sealed class InputProxy : Component, IUiHandler
{
    /// <summary>A press ends without a click once the finger has moved this much: the sum of its squared steps.</summary>
    const float MostMovement = 30;

    /// <summary>Whether the owner wants the drag that begins now.</summary>
    public Func<UiEvent, bool> onCheckDrag = static _ => false;
    public Action<UiEvent>? onBeginDrag, onDrag, onEndDrag;

    SceneObject? pressed, released, dragged;
    bool isCustomDrag;
    float dragDelta;

    public static bool IsSelfOrAncestor(SceneObject ancestor, SceneObject child) => child.IsBelow(ancestor);

    bool IUiHandler.Takes(UiEventKind kind) => kind is UiEventKind.Press or UiEventKind.Release or UiEventKind.Click or UiEventKind.DragBegin or UiEventKind.Drag or UiEventKind.DragEnd;

    void IUiHandler.Take(UiEvent happened)
    {
        switch (happened.Kind)
        {
            case UiEventKind.Press:
                pressed ??= Pass(happened, UiEventKind.Press);
                break;
            case UiEventKind.Release:
                Release(happened);
                break;
            case UiEventKind.Click when released.Exists():
                Pass(happened, UiEventKind.Click, released);
                released = null;
                break;
            case UiEventKind.DragBegin:
                BeginDrag(happened);
                break;
            case UiEventKind.Drag:
                Drag(happened);
                break;
            case UiEventKind.DragEnd:
                EndDrag(happened);
                break;
        }
    }

    void Release(UiEvent happened)
    {
        pressed.Send(UiEventKind.Release, happened);
        (pressed, released) = (null, pressed);
    }

    void BeginDrag(UiEvent happened)
    {
        dragDelta = 0;
        dragged = onCheckDrag(happened) ? null : Pass(happened, UiEventKind.DragBegin);
        isCustomDrag = dragged == null;
        if (isCustomDrag)
            onBeginDrag?.Invoke(happened);
    }

    void Drag(UiEvent happened)
    {
        if (isCustomDrag)
            onDrag?.Invoke(happened);
        else
            dragged.Send(UiEventKind.Drag, happened);
        dragDelta += happened.Movement.LengthSquared();
        if (pressed == null || dragDelta <= MostMovement)
            return;
        Release(happened);
        released = null;
    }

    void EndDrag(UiEvent happened)
    {
        if (isCustomDrag)
            onEndDrag?.Invoke(happened);
        else
            dragged.Send(UiEventKind.DragEnd, happened);
        (isCustomDrag, dragged) = (false, null);
    }

    /// <summary>Gives an event to the topmost element below this one, and says who took it.</summary>
    SceneObject? Pass(UiEvent happened, UiEventKind kind, SceneObject? within = null) =>
        Runtime.Current.Interface.ElementsAt(happened.Position, below: within, except: Object).FirstOrDefault().Send(kind, happened);
}
