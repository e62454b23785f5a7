using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Questions about closed shapes of straight edges, given by their corners in order.</summary>
public static class Polygon
{
    /// <summary>True for a point inside; where a shape crosses itself, what is enclosed twice counts as outside.</summary>
    public static bool Contains(ReadOnlySpan<Vector2> corners, Vector2 point)
    {
        var inside = false;
        for (var i = 0; i < corners.Length; i++)
        {
            var (a, b) = (corners[i], corners[i == 0 ? ^1 : i - 1]);
            if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X)
                inside = !inside;
        }
        return inside;
    }

    /// <summary>True when two shapes share some area: their edges cross or one holds the other.</summary>
    public static bool Overlap(ReadOnlySpan<Vector2> one, ReadOnlySpan<Vector2> other)
    {
        if (one.Length < 3 || other.Length < 3)
            return false;
        for (var i = 0; i < one.Length; i++)
            for (var k = 0; k < other.Length; k++)
                if (Cross(one[i], one[(i + 1) % one.Length], other[k], other[(k + 1) % other.Length]))
                    return true;
        return Contains(one, other[0]) || Contains(other, one[0]);
    }

    static bool Cross(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
        Side(a, b, c) * Side(a, b, d) < 0 && Side(c, d, a) * Side(c, d, b) < 0;

    static float Side(Vector2 from, Vector2 to, Vector2 point) =>
        (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
}
