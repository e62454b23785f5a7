using System.Numerics;

namespace Willowmend.ContentBuilder.Art;

/// <summary>Drops what a line of points does not need.</summary>
static class Polyline
{
    /// <summary>Both ends, and of the points between them as few as will do.</summary>
    /// <param name="line">The points.</param>
    /// <param name="toleranceAt">How far the new line may lie from a point that it leaves out.</param>
    internal static List<Vector2> Simplify(IReadOnlyList<Vector2> line, Func<Vector2, float> toleranceAt)
    {
        var kept = new List<Vector2> { line[0] };
        Cut(0, line.Count - 1);
        return kept;

        void Cut(int from, int to)
        {
            var (worst, most) = (-1, 1f);
            for (var i = from + 1; i < to; i++)
                if (Distance(line[i], line[from], line[to]) / toleranceAt(line[i]) is var times && times > most)
                    (worst, most) = (i, times);
            if (worst < 0)
            {
                kept.Add(line[to]);
                return;
            }
            Cut(from, worst);
            Cut(worst, to);
        }
    }

    /// <summary>The same for a closed line, whose first point is not named again.</summary>
    internal static List<Vector2> SimplifyClosed(Vector2[] line, Func<Vector2, float> toleranceAt)
    {
        var far = Array.IndexOf(line, line.MaxBy(point => Vector2.DistanceSquared(point, line[0])));
        return [.. Simplify(line[..(far + 1)], toleranceAt).SkipLast(1), .. Simplify([.. line[far..], line[0]], toleranceAt).SkipLast(1)];
    }

    static float Distance(Vector2 point, Vector2 from, Vector2 to)
    {
        var way = to - from;
        var part = way == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(point - from, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(point, from + way * part);
    }
}
