/*
 * Turns the events of its object into the callbacks that others set here. Take gets each event and
 * passes it on, while the flags and the counted time carry one gesture from event to event: a
 * press starts the count, Hold adds to it, and a release or an exit ends it. A long tap or a
 * running drag holds back the click.
 */
namespace TMatch;

/// <summary>Calls back for what fingers do to its object. Who holds still for a while taps long, and does not click.</summary>
public sealed class UGUIEventListener : Component, IUiHandler
{
    /// <summary>Seconds; 0 for no long taps.</summary>
    public float LongTapTime = 0.5f;

    public Action<SceneObject>? onClick, onSelect, onSubmit;
    public Action<SceneObject, UiEvent>? onDown, onDrag, onDragBegin, onDragEnd, onEnter, onExit, onScroll, onUp, onLongTap;

    /// <summary>
    /// Seconds counted since the last press; only Hold adds to it.
    /// </summary>
    float held;
    bool isDown, isInDrag, isInLongTap;

    public static UGUIEventListener Get(SceneObject thing) => thing.GetOrAdd<UGUIEventListener>();

    bool IUiHandler.Takes(UiEventKind kind) => kind != UiEventKind.Deselect;

    void IUiHandler.Take(UiEvent happened)
    {
        switch (happened.Kind)
        {
            // A new press also clears the last long tap. Without that, clicks would stay blocked
            // after it.
            case UiEventKind.Press:
                (isDown, isInLongTap, held) = (true, false, 0);
                onDown?.Invoke(Object, happened);
                break;
            case UiEventKind.Held:
                Hold(happened);
                break;
            case UiEventKind.Release:
                onUp?.Invoke(Object, happened);
                isDown = false;
                break;
            // Leaving ends the count like a release. Coming back does not resume it; that takes a
            // new press.
            case UiEventKind.Exit:
                onExit?.Invoke(Object, happened);
                isDown = false;
                break;
            // When the guard fails no other case matches, so the click is dropped. The long tap
            // flag outlasts the release for this purpose.
            case UiEventKind.Click when !isInDrag && !isInLongTap:
                onClick?.Invoke(Object);
                break;
            case UiEventKind.DragBegin:
                isInDrag = true;
                onDragBegin?.Invoke(Object, happened);
                break;
            case UiEventKind.DragEnd:
                isInDrag = false;
                onDragEnd?.Invoke(Object, happened);
                break;
            case UiEventKind.Drag:
                onDrag?.Invoke(Object, happened);
                break;
            case UiEventKind.Enter:
                onEnter?.Invoke(Object, happened);
                break;
            case UiEventKind.Scroll:
                onScroll?.Invoke(Object, happened);
                break;
            case UiEventKind.Select:
                onSelect?.Invoke(Object);
                break;
            case UiEventKind.Submit:
                onSubmit?.Invoke(Object);
                break;
        }
    }

    /// <summary>Counts a fixed step for each frame, however long that took.</summary>
    void Hold(UiEvent happened)
    {
        // The time grows only when all tests before it pass, so nothing is counted without a long
        // tap callback. With steps of 0.25 and a limit of 0.5, the second event fires.
        if (!isDown || isInLongTap || onLongTap == null || LongTapTime <= 0 || (held += Clocks.FixedStep) < LongTapTime)
            return;
        // Set before the callback, so that one press gives one long tap at most.
        isInLongTap = true;
        onLongTap(Object, happened);
    }
}
