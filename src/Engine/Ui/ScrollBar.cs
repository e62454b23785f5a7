using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// A handle on a track whose length and place are parts of the track. With a scroll area it shows and moves what that one
/// shows; alone it serves as a progress bar.
/// </summary>
public sealed class ScrollBar : Widget
{
    float size = 0.2f;
    float value;
    Vector2 grip;
    SceneObject? handle;

    /// <summary>How much of the track the handle covers, from 0 to 1.</summary>
    [Field]
    public float Size
    {
        get => size;
        set { size = Math.Clamp(value, 0, 1); Show(); }
    }

    /// <summary>Where on the rest of the track the handle stands, from the left or lower end, 0 to 1.</summary>
    [Field]
    public float Value
    {
        get => value;
        set { this.value = Math.Clamp(value, 0, 1); Show(); }
    }

    [Field] public bool IsVertical { get; set; }

    /// <summary>Lies in the track.</summary>
    [Field]
    public SceneObject? Handle
    {
        get => handle;
        set { handle = value; Show(); }
    }

    [Field] public ScrollArea? Area { get; set; }

    public override bool Takes(UiEventKind kind) =>
        kind is UiEventKind.DragBegin or UiEventKind.Drag or UiEventKind.DragEnd ? Interactable : base.Takes(kind);

    public override void Take(UiEvent happened)
    {
        base.Take(happened);
        if (handle?.Parent?.Rect is not { } track || !IsUsable)
            return;
        var finger = track.LocalPoint(happened.Position);
        if (happened.Kind == UiEventKind.DragBegin)
            grip = finger - new Vector2(handle.LocalPosition.X, handle.LocalPosition.Y);
        var free = track.Size[Axis] * (1 - size);
        if (happened.Kind != UiEventKind.Drag || free <= 0)
            return;
        Value = ((finger - grip)[Axis] + handle.MakeRect().Local.Min[Axis] - track.Local.Min[Axis]) / free;
        if (Area.Exists())
            Area.Position = IsVertical ? Area.Position with { Y = value } : Area.Position with { X = value };
    }

    protected override void Activated()
    {
        base.Activated();
        Show();
    }

    protected override void LateUpdated()
    {
        if (!Area.Exists() || Area.Content is not { Rect: { } content, Parent.Rect: { } view })
            return;
        (size, value) = (Math.Clamp(view.Size[Axis] / MathF.Max(1, content.Size[Axis]), 0, 1), Math.Clamp(Area.Position[Axis], 0, 1));
        Show();
    }

    int Axis => IsVertical ? 1 : 0;

    void Show()
    {
        if (handle.Exists())
            handle.MakeRect().Span(Axis, value * (1 - size), value * (1 - size) + size);
    }
}
