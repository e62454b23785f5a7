using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// Puts the children into cells of one size, line by line. With a number of rows instead of columns it fills column by
/// column, for lists that scroll sideways.
/// </summary>
public sealed class GridLayout : LayoutGroup
{
    Vector2 cell = new(100);
    int columns;
    int rows;
    bool alignsLast;

    [Field]
    public Vector2 Cell
    {
        get => cell;
        set { cell = value; Changed(); }
    }

    /// <summary>0 for as many as the width has room for.</summary>
    [Field]
    public int Columns
    {
        get => columns;
        set { columns = value; Changed(); }
    }

    /// <summary>0 for as many as the children need.</summary>
    [Field]
    public int Rows
    {
        get => rows;
        set { rows = value; Changed(); }
    }

    /// <summary>A last line that is not full stands where the alignment puts it, not below the beginning of the others.</summary>
    [Field]
    public bool AlignsLast
    {
        get => alignsLast;
        set { alignsLast = value; Changed(); }
    }

    protected internal override float Measure(int axis) => PaddingOf(axis) + LengthOf(CountAlong(axis, Placed().Count), axis);

    protected internal override void Arrange(int axis)
    {
        var all = Placed();
        var (isByRow, count) = (rows == 0 || columns > 0, CountAlong(axis, all.Count));
        var inLine = CountAlong(isByRow ? 0 : 1, all.Count);
        for (var i = 0; i < all.Count; i++)
        {
            var (line, place) = Math.DivRem(i, inLine);
            var isAlongLine = axis == 0 == isByRow;
            var start = StartOf(axis, LengthOf(alignsLast && isAlongLine ? Math.Min(inLine, all.Count - line * inLine) : count, axis));
            all[i].HangOn(axis == 0 ? Side.Left : Side.Top, start + (isAlongLine ? place : line) * (cell[axis] + Gap[axis]), cell[axis]);
        }
    }

    internal int CountAlong(int axis, int children)
    {
        if (columns > 0)
            return axis == 0 ? Math.Min(columns, Math.Max(1, children)) : Divide(children, columns);
        if (rows > 0)
            return axis == 1 ? Math.Min(rows, Math.Max(1, children)) : Divide(children, rows);
        var fitting = Math.Max(1, (int)((Rect.Width - PaddingOf(0) + Gap.X) / (cell.X + Gap.X) + 0.001f));
        return axis == 0 ? Math.Min(fitting, Math.Max(1, children)) : Divide(children, fitting);
    }

    float LengthOf(int count, int axis) => Math.Max(0, count * (cell[axis] + Gap[axis]) - Gap[axis]);

    static int Divide(int children, int by) => (children + by - 1) / by;
}
