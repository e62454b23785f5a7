using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// Places the visible children of its object in the order of the tree. They hang on the upper left corner from then on.
/// Switched off, it leaves them where they are; switched on again, it places them anew.
/// </summary>
public abstract class LayoutGroup : Component
{
    readonly List<UiRect> children = [];
    Edges padding;
    Vector2 align = new(0.5f, 1);
    Vector2 gap;

    /// <summary>Room between the edges and the children.</summary>
    [Field]
    public Edges Padding
    {
        get => padding;
        set { padding = value; Changed(); }
    }

    /// <summary>Where the children stand when there is room left, in parts of it from the lower left.</summary>
    [Field]
    public Vector2 Align
    {
        get => align;
        set { align = value; Changed(); }
    }

    /// <summary>Room between neighbours, side by side and one below the other.</summary>
    [Field]
    public Vector2 Gap
    {
        get => gap;
        set { gap = value; Changed(); }
    }

    protected UiRect Rect => Object.MakeRect();

    /// <summary>The children that take part.</summary>
    protected List<UiRect> Placed()
    {
        children.Clear();
        foreach (var child in Object.ChildList)
            if (child.ActiveSelf && child.Rect is { } rect && child.Get<LayoutItem>() is not { IsFree: true, IsActive: true })
                children.Add(rect);
        return children;
    }

    /// <summary>The room that the children and the padding take along an axis.</summary>
    protected internal abstract float Measure(int axis);

    /// <summary>Places the children along an axis. Widths are final when heights are asked for.</summary>
    protected internal abstract void Arrange(int axis);

    /// <summary>Has the children placed anew before the next drawing.</summary>
    protected void Changed() => Rect.ContentChanged();

    protected internal float PaddingOf(int axis) => axis == 0 ? padding.Left + padding.Right : padding.Bottom + padding.Top;

    /// <summary>The distance from the left or upper edge at which content of a length begins.</summary>
    protected internal float StartOf(int axis, float length)
    {
        var free = Rect.Size[axis] - PaddingOf(axis) - length;
        return axis == 0 ? padding.Left + free * align.X : padding.Top + free * (1 - align.Y);
    }

    protected override void Activated()
    {
        Rect.Group = this;
        Changed();
    }

    protected override void Deactivated()
    {
        Rect.Group = null;
        Changed();
    }
}
