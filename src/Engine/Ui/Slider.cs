using System.Numerics;

namespace Willowmend.Engine;

/// <summary>A bar that shows a number between two others, and lets the player drag it where its graphics catch touches.</summary>
public sealed class Slider : Widget
{
    readonly Listeners<float> changed = new();
    float minimum;
    float maximum = 1;
    float value;
    FillWay way;
    SceneObject? fill;
    SceneObject? handle;

    /// <summary>A bar that only shows something looks like any other.</summary>
    public Slider() => (DisabledTint, DisabledMaterial) = (Color.White, null);

    [Field]
    public float Minimum
    {
        get => minimum;
        set { minimum = value; Value = Value; }
    }

    [Field]
    public float Maximum
    {
        get => maximum;
        set { maximum = value; Value = Value; }
    }

    /// <summary>Kept between <see cref="Minimum"/> and <see cref="Maximum"/>; listeners are told of each change.</summary>
    [Field]
    public float Value
    {
        get => value;
        set
        {
            var old = this.value;
            SetSilently(value);
            if (this.value != old)
                changed.Call(this.value);
        }
    }

    /// <summary>Which end of the bar is the minimum. The round ways count as the first one.</summary>
    [Field]
    public FillWay Way
    {
        get => way;
        set { way = value; Show(); }
    }

    /// <summary>Reaches over the filled part of its parent's rectangle; what stands on its end goes with it.</summary>
    [Field]
    public SceneObject? Fill
    {
        get => fill;
        set { fill = value; Show(); }
    }

    /// <summary>Stands at the value in its parent's rectangle.</summary>
    [Field]
    public SceneObject? Handle
    {
        get => handle;
        set { handle = value; Show(); }
    }

    public event Action<float> Changed
    {
        add => changed.Add(value);
        remove => changed.Remove(value);
    }

    /// <inheritdoc cref="Button.KeepListeners"/>
    public void KeepListeners() => changed.KeepThese();

    /// <inheritdoc cref="Button.RemoveListeners"/>
    public void RemoveListeners() => changed.Clear();

    public void SetSilently(float to)
    {
        if (!float.IsNaN(to))
            value = MathF.Max(minimum, MathF.Min(maximum, to));
        Show();
    }

    public override bool Takes(UiEventKind kind) =>
        kind is UiEventKind.DragBegin or UiEventKind.Drag or UiEventKind.DragEnd ? Interactable : base.Takes(kind);

    public override void Take(UiEvent happened)
    {
        base.Take(happened);
        if (happened.Kind is UiEventKind.Press or UiEventKind.Drag && IsUsable)
            Follow(happened.Position);
    }

    protected override void Activated()
    {
        base.Activated();
        Show();
    }

    int Axis => way is FillWay.BottomToTop or FillWay.TopToBottom ? 1 : 0;
    bool IsBackwards => way is FillWay.RightToLeft or FillWay.TopToBottom;

    void Follow(Vector2 finger)
    {
        var track = (handle ?? fill)?.Parent?.MakeRect() ?? Object.MakeRect();
        if (track.Size[Axis] <= 0)
            return;
        var part = (track.LocalPoint(finger) - track.Local.Min)[Axis] / track.Size[Axis];
        Value = minimum + (maximum - minimum) * (IsBackwards ? 1 - part : part);
    }

    void Show()
    {
        var part = maximum > minimum ? (value - minimum) / (maximum - minimum) : 0;
        if (fill.Exists())
            fill.MakeRect().Span(Axis, IsBackwards ? 1 - part : 0, IsBackwards ? 1 : part);
        if (handle.Exists())
            handle.MakeRect().Pin(Axis, IsBackwards ? 1 - part : part);
    }
}
