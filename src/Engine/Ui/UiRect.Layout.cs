using System.Numerics;

namespace Willowmend.Engine;

/// <summary>The edges of a rectangle.</summary>
public enum Side { Left, Bottom, Right, Top }

/// <summary>This part lets layouts place the rectangle. An axis is 0 for width and 1 for height.</summary>
public sealed partial class UiRect
{
    // What is known since the last change, a bit for each axis.
    int measured;
    int arranged;
    Vector2 wanted = Vector2.Zero;

    /// <summary>The active layout that places this rectangle's children, or null.</summary>
    internal LayoutGroup? Group { get; set; }

    /// <summary>What gives this rectangle its size, or null.</summary>
    internal SizeFitter? Fitter { get; set; }

    internal bool IsArranged => Group != null || Fitter != null;
    internal UiRect? Around => owner.Parent?.Rect;
    internal SceneObject Owner => owner;

    /// <summary>Says that this rectangle, or what lies in it, may need other places or sizes: in both axes, for heights follow widths, or in height alone.</summary>
    internal void ContentChanged(int axis = 0)
    {
        if (IsArranged || Around is { IsArranged: true })
            Runtime.Current.Layouts.Add(this, axis);
    }

    /// <summary>Forgets what was found out along an axis, and heights with the widths that they follow.</summary>
    internal void Forget(int axis)
    {
        var rest = axis == 0 ? 0 : 1 << 0;
        measured &= rest;
        arranged &= rest;
    }

    /// <summary>How much room the content asks for; a rectangle without any keeps its size.</summary>
    internal float Wanted(int axis)
    {
        if ((measured & 1 << axis) == 0)
        {
            wanted[axis] = axis == 0 && Fitter is { } fitter ? Math.Min(Measure(0), fitter.MostWidth) : Measure(axis);
            measured |= 1 << axis;
        }
        return wanted[axis];
    }

    float Measure(int axis)
    {
        if (Group != null)
            return Group.Measure(axis);
        if (owner.Get<IMeasured>() is { } content)
            return axis == 0 ? content.WantedWidth : content.WantedHeight(size.X);
        return size[axis];
    }

    /// <summary>The size that this rectangle will have in a layout.</summary>
    internal float SizeInLayout(int axis)
    {
        if (owner.Get<LayoutItem>() is { IsActive: true } item && item.SizeOf(axis) is { } asked)
            return asked;
        return Fitter?.Fits(axis) == true ? Wanted(axis) : size[axis];
    }

    /// <summary>Gives this rectangle and all arranged ones below it their final size and places along one axis, as far as anything changed there.</summary>
    internal void Arrange(int axis)
    {
        if ((arranged & 1 << axis) != 0)
            return;
        if (Fitter?.Fits(axis) == true)
            Resize(axis, Wanted(axis));
        Group?.Arrange(axis);
        foreach (var child in owner.ChildList)
            if (child is { IsActive: true, Rect: { IsArranged: true } inner })
                inner.Arrange(axis);
        arranged |= 1 << axis;
    }

    internal void Resize(int axis, float length)
    {
        if (size[axis] == length)
            return;
        var changed = size;
        changed[axis] = length;
        Size = changed;
    }

    /// <summary>Covers the parent from one part of its length to another.</summary>
    internal void Span(int axis, float from, float to)
    {
        var (min, max, at, delta) = (anchorMin, anchorMax, anchoredPosition, sizeDelta);
        min[axis] = from;
        max[axis] = to;
        at[axis] = 0;
        delta[axis] = 0;
        Take(min, max, at, delta);
    }

    /// <summary>Stands with its pivot at a part of the parent's length and keeps its size.</summary>
    internal void Pin(int axis, float part)
    {
        var (min, max, at, delta) = (anchorMin, anchorMax, anchoredPosition, sizeDelta);
        min[axis] = part;
        max[axis] = part;
        at[axis] = 0;
        delta[axis] = size[axis];
        Take(min, max, at, delta);
    }

    /// <summary>Hangs the rectangle on an edge of its parent, this far from it, and gives it a length away from that edge.</summary>
    public void HangOn(Side side, float distance, float length)
    {
        var axis = side is Side.Left or Side.Right ? 0 : 1;
        var isFar = side is Side.Right or Side.Top;
        var (min, max, at, delta) = (anchorMin, anchorMax, anchoredPosition, sizeDelta);
        min[axis] = max[axis] = isFar ? 1 : 0;
        at[axis] = isFar ? -distance - length * (1 - pivot[axis]) : distance + length * pivot[axis];
        delta[axis] = length;
        Take(min, max, at, delta);
    }

    void Take(Vector2 min, Vector2 max, Vector2 at, Vector2 delta)
    {
        if ((min, max, at, delta) == (anchorMin, anchorMax, anchoredPosition, sizeDelta))
            return;
        anchorMin = min;
        anchorMax = max;
        anchoredPosition = at;
        sizeDelta = delta;
        Derive();
    }
}
