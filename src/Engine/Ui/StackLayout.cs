namespace Willowmend.Engine;

/// <summary>Puts the children in one line.</summary>
public abstract class StackLayout : LayoutGroup
{
    readonly int along;
    bool isReversed;
    bool stretches;

    private protected StackLayout(int along) => this.along = along;

    /// <summary>Begins with the last child.</summary>
    [Field]
    public bool IsReversed
    {
        get => isReversed;
        set { isReversed = value; Changed(); }
    }

    /// <summary>Makes all children as broad as the line.</summary>
    [Field]
    public bool Stretches
    {
        get => stretches;
        set { stretches = value; Changed(); }
    }

    protected internal override float Measure(int axis)
    {
        var (sum, largest) = (0f, 0f);
        var all = Placed();
        foreach (var child in all)
        {
            var length = child.SizeInLayout(axis);
            sum += length;
            largest = MathF.Max(largest, length);
        }
        return PaddingOf(axis) + (axis == along ? sum + Gap[axis] * Math.Max(0, all.Count - 1) : largest);
    }

    protected internal override void Arrange(int axis)
    {
        var at = axis == along ? StartOf(axis, Measure(axis) - PaddingOf(axis)) : 0;
        var all = Placed();
        if (isReversed)
            all.Reverse();
        foreach (var child in all)
        {
            if (axis != along)
            {
                var breadth = stretches ? Rect.Size[axis] - PaddingOf(axis) : child.SizeInLayout(axis);
                child.HangOn(axis == 0 ? Side.Left : Side.Top, StartOf(axis, breadth), breadth);
                continue;
            }
            var length = child.SizeInLayout(axis);
            child.HangOn(axis == 0 ? Side.Left : Side.Top, at, length);
            at += length + Gap[axis];
        }
    }
}

/// <summary>Puts the children side by side, the first one on the left.</summary>
public sealed class RowLayout() : StackLayout(along: 0);

/// <summary>Puts the children one below the other.</summary>
public sealed class ColumnLayout() : StackLayout(along: 1);
