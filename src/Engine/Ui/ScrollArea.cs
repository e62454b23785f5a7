using System.Numerics;

namespace Willowmend.Engine;

/// <summary>What holds the content of a scroll area at its ends.</summary>
public enum ScrollEnd
{
    /// <summary>It gives way to the finger and springs back.</summary>
    Elastic,
    /// <summary>It stops there.</summary>
    Clamped,
    /// <summary>It goes wherever it is dragged.</summary>
    Free,
}

/// <summary>
/// Lets the player drag a content that is larger than its view. The view is the content's parent. A place that code gives
/// the content stands until the player drags it or its size changes.
/// </summary>
public sealed class ScrollArea : Component, IUiHandler, IMover
{
    /// <summary>The part of its speed that the gliding content keeps each second.</summary>
    const float SpeedKept = 0.135f;

    /// <summary>Below this speed, in units a second, it stands still.</summary>
    const float LeastSpeed = 10;

    const float SpringStrength = 14;
    const float UnitsPerNotch = 120;
    const float WheelHaste = 15;

    readonly Listeners<Vector2> scrolled = new();
    Vector2 velocity;
    Vector2 wheelRest;
    Vector2 knownPlace;
    Vector2 knownSize;
    Vector2 framePlace;
    Vector2 toldPosition;
    Vector2 grip;
    int? finger;
    bool isPlacedByCode;
    SceneObject? passedTo;

    [Field] public SceneObject? Content { get; set; }
    [Field] public bool Horizontal { get; set; }
    [Field] public bool Vertical { get; set; } = true;
    [Field] public ScrollEnd End { get; set; }

    /// <summary>Goes on by itself after a quick drag.</summary>
    [Field] public bool Glides { get; set; } = true;

    /// <summary>Called with <see cref="Position"/> in every frame in which it changed, whoever changed it.</summary>
    public event Action<Vector2> Scrolled
    {
        add => scrolled.Add(value);
        remove => scrolled.Remove(value);
    }

    /// <summary>
    /// Where the view stands on the content: 0 at the left or lower end, 1 at the right or upper one. A content that fits
    /// into the view is at its beginning, (0, 1).
    /// </summary>
    public Vector2 Position
    {
        get => new(PositionOn(0), PositionOn(1));
        set
        {
            PlaceOn(0, value.X);
            PlaceOn(1, value.Y);
        }
    }

    public float HorizontalPosition
    {
        get => PositionOn(0);
        set => PlaceOn(0, value);
    }

    public float VerticalPosition
    {
        get => PositionOn(1);
        set => PlaceOn(1, value);
    }

    /// <summary>A finger holds the content.</summary>
    public bool IsHeld => finger != null;

    /// <summary>Moves the content under the finger, or while it glides, without ending either.</summary>
    public void Shift(Vector2 by)
    {
        if (Inside is not { } rect)
            return;
        NoticeOthers(rect);
        Place += by;
        (framePlace, grip) = (framePlace + by, grip + by);
    }

    /// <summary>Ends gliding and springing back at once.</summary>
    public void Stop()
    {
        (velocity, wheelRest) = (Vector2.Zero, Vector2.Zero);
        isPlacedByCode = true;
    }

    public bool Takes(UiEventKind kind) =>
        kind is UiEventKind.Enter or UiEventKind.DragBegin or UiEventKind.Drag or UiEventKind.DragEnd or UiEventKind.Scroll;

    /// <summary>Answers a finger or the wheel; whoever catches touches above the area may pass them on to this.</summary>
    public void Take(UiEvent happened)
    {
        if (Inside is not { } rect)
            return;
        NoticeOthers(rect);
        switch (happened.Kind)
        {
            case UiEventKind.Enter:
                velocity = Vector2.Zero;
                break;
            case UiEventKind.DragBegin when finger == null && IsForAnother(happened):
                passedTo = Object.Parent.Send(UiEventKind.DragBegin, happened);
                break;
            case UiEventKind.DragBegin:
                Grip(happened);
                break;
            case UiEventKind.Drag or UiEventKind.DragEnd when passedTo != null:
                passedTo.Send(happened.Kind, happened);
                if (happened.Kind == UiEventKind.DragEnd)
                    passedTo = null;
                break;
            case UiEventKind.Drag:
                Grip(happened);
                if (finger == happened.Touch)
                    Drag(View.LocalPoint(happened.Position) + grip);
                break;
            case UiEventKind.DragEnd when finger == happened.Touch:
                finger = null;
                if (!Glides)
                    velocity = Vector2.Zero;
                break;
            case UiEventKind.Scroll:
                isPlacedByCode = false;
                wheelRest += happened.Notches * UnitsPerNotch * (Vertical ? new Vector2(0, -1) : new(1, 0));
                break;
        }
    }

    void IMover.Move(Clocks clocks)
    {
        if (Inside is not { } rect || clocks.UnscaledDelta <= 0)
            return;
        NoticeOthers(rect);
        if (finger != null)
            velocity = Vector2.Lerp(velocity, (Place - framePlace) / clocks.UnscaledDelta, MathF.Min(1, clocks.UnscaledDelta * 10));
        else if (!isPlacedByCode)
            Place = new(Horizontal ? Glide(0, clocks.UnscaledDelta) : Place.X, Vertical ? Glide(1, clocks.UnscaledDelta) : Place.Y);
        framePlace = Place;
        var position = Position;
        if (position == toldPosition)
            return;
        toldPosition = position;
        scrolled.Call(position);
    }

    protected override void Activated()
    {
        Runtime.Current.Scrolling.Add(this);
        if (Inside is { } rect)
        {
            knownPlace = Place;
            knownSize = rect.Size;
            framePlace = Place;
            toldPosition = Position;
        }
    }

    protected override void Deactivated()
    {
        Runtime.Current.Scrolling.Remove(this);
        velocity = Vector2.Zero;
        wheelRest = Vector2.Zero;
        finger = null;
        passedTo = null;
    }

    /// <summary>The content's rectangle, or null while there is nothing in the view.</summary>
    UiRect? Inside => Content.Exists() && Content.Parent != null ? Content.Rect : null;

    UiRect View => Content!.Parent!.MakeRect();

    Vector2 Place
    {
        get => new(Content!.LocalPosition.X, Content.LocalPosition.Y);
        set
        {
            Content!.LocalPosition = new(value, Content.LocalPosition.Z);
            knownPlace = value;
        }
    }

    /// <summary>A drag across this area's way belongs to the area around it, if that one goes there.</summary>
    bool IsForAnother(UiEvent happened)
    {
        var way = Vector2.Abs(happened.Position - happened.PressPosition);
        return !(way.X > way.Y ? Horizontal : Vertical) && Object.Parent.HandlerOf(UiEventKind.DragBegin) != null;
    }

    /// <summary>Takes the content by a finger, unless another one holds it.</summary>
    void Grip(UiEvent happened)
    {
        if (finger != null)
            return;
        (finger, isPlacedByCode, wheelRest) = (happened.Touch, false, Vector2.Zero);
        grip = Place - View.LocalPoint(happened.Position);
    }

    void Drag(Vector2 to)
    {
        var place = Place;
        for (var axis = 0; axis < 2; axis++)
        {
            if (!(axis == 0 ? Horizontal : Vertical))
                continue;
            var back = WayBack(axis, to[axis]);
            place[axis] = to[axis] + End switch
            {
                ScrollEnd.Free => 0,
                ScrollEnd.Clamped => back,
                _ => back - Give(back, View.Size[axis]),
            };
        }
        Place = place;
    }

    /// <summary>How far an elastic end gives way to a pull, never more than the view's length.</summary>
    static float Give(float pull, float length) => pull / (1 + MathF.Abs(pull) * 0.55f / length) * 0.55f;

    /// <summary>Where the content is after gliding on by itself for a moment.</summary>
    float Glide(int axis, float seconds)
    {
        var place = Place[axis];
        var wheelStep = wheelRest[axis] * (1 - MathF.Exp(-WheelHaste * seconds));
        wheelRest[axis] -= wheelStep;
        if (wheelStep != 0)
        {
            place += wheelStep;
            place += End == ScrollEnd.Free ? 0 : WayBack(axis, place);
        }
        var back = End == ScrollEnd.Free ? 0 : WayBack(axis, place);
        if (End == ScrollEnd.Elastic && back != 0)
            return Spring(axis, place + back, -back, seconds);
        velocity[axis] *= MathF.Pow(SpeedKept, seconds);
        if (MathF.Abs(velocity[axis]) < LeastSpeed)
            velocity[axis] = 0;
        place += velocity[axis] * seconds;
        if (End != ScrollEnd.Clamped || WayBack(axis, place) is not (not 0 and var over))
            return place;
        velocity[axis] = 0;
        return place + over;
    }

    /// <summary>Brings the content back to its end as fast as it can without swinging over.</summary>
    float Spring(int axis, float end, float away, float seconds)
    {
        var pull = velocity[axis] + SpringStrength * away;
        var fading = MathF.Exp(-SpringStrength * seconds);
        velocity[axis] = (velocity[axis] - SpringStrength * pull * seconds) * fading;
        away = (away + pull * seconds) * fading;
        if (MathF.Abs(away) > 0.1f || MathF.Abs(velocity[axis]) > LeastSpeed)
            return end + away;
        velocity[axis] = 0;
        return end;
    }

    /// <summary>Sees whether code moved the content since this area did, and leaves it there, or whether its size changed.</summary>
    void NoticeOthers(UiRect rect)
    {
        var moved = Place - knownPlace;
        if (moved.LengthSquared() > 0.0001f)
        {
            if (finger != null)
                grip += moved;
            else
                Stop();
            framePlace += moved;
        }
        else if (rect.Size != knownSize)
            isPlacedByCode = false;
        (knownPlace, knownSize) = (Place, rect.Size);
    }

    /// <summary>The content's lower edge at a place, and its length, as if it filled the view at least.</summary>
    (float Min, float Length) Span(int axis, float place)
    {
        var length = Content!.Rect!.Size[axis] * Content.LocalScale[axis];
        var filled = MathF.Max(length, View.Size[axis]);
        return (place - Content.Rect.Pivot[axis] * filled, filled);
    }

    /// <summary>How far the content must move from a place so that the view is full of it; 0 when it is.</summary>
    float WayBack(int axis, float place)
    {
        var (min, length) = Span(axis, place);
        var view = View.Local;
        var (below, above) = (view.Min[axis] - min, view.Max[axis] - min - length);
        return above > 0 ? above : MathF.Min(below, 0);
    }

    float PositionOn(int axis)
    {
        if (Inside == null)
            return axis;
        var (min, length) = Span(axis, Place[axis]);
        var hidden = length - View.Size[axis];
        return hidden < 0.01f ? axis : (View.Local.Min[axis] - min) / hidden;
    }

    void PlaceOn(int axis, float position)
    {
        if (Inside is not { } rect || float.IsNaN(position))
            return;
        var place = Place;
        var (min, length) = Span(axis, place[axis]);
        place[axis] += View.Local.Min[axis] - position * (length - View.Size[axis]) - min;
        Content!.LocalPosition = new(place, Content.LocalPosition.Z);
        NoticeOthers(rect);
    }
}
