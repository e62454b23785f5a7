namespace Decoration;

/// <summary>A point of the village at which stretches of its ways meet.</summary>
public class PathPoint : Component
{
    /// <summary>Nobody who wanders about may come here.</summary>
    [Field] public bool _closeForWander { get; set; }

    public Vector2 Position => Object.Position.AsVector2();
}

/// <summary>One stretch of a way, bent towards up to two points.</summary>
public class PathSegment : Component
{
    float distance;

    [Field] public PathPoint p1 { get; set; } = null!;
    [Field] public PathPoint p2 { get; set; } = null!;
    [Field] public SceneObject? cp1 { get; set; }
    [Field] public SceneObject? cp2 { get; set; }

    public PathPoint GetBegin(bool reverse) => reverse ? p2 : p1;
    public PathPoint GetEnd(bool reverse) => reverse ? p1 : p2;

    /// <summary>About how long it is: the way over the points that bend it.</summary>
    public float Distance()
    {
        if (distance > 0)
            return distance;
        var at = p1.Position;
        foreach (var next in (ReadOnlySpan<Vector2?>)[cp1?.Position.AsVector2(), cp2?.Position.AsVector2(), p2.Position])
            if (next is { } point)
                (distance, at) = (distance + Vector2.Distance(at, point), point);
        return distance;
    }
}

/// <summary>Stretches that belong together, as those of a river. They are components of the same object.</summary>
public class PathInfo : Component
{
    public IReadOnlyList<PathSegment> _segmentLists => [.. Object.Components.OfType<PathSegment>()];
}

/// <summary>Where a stretch leads. A part of it goes from 0 at its beginning to 1 at its end, which change places in reverse.</summary>
public static class PathMap
{
    public static Vector2 GetBezierPoint(PathSegment segment, float percent, bool reverseDirection)
    {
        var (begin, end) = (segment.GetBegin(reverseDirection).Position, segment.GetEnd(reverseDirection).Position);
        var (first, last) = reverseDirection ? (segment.cp2, segment.cp1) : (segment.cp1, segment.cp2);
        if (first != null && last != null)
            return GetBezierPoint3(begin, end, first.Position.AsVector2(), last.Position.AsVector2(), percent);
        return (first ?? last) is { } only ? GetBezierPoint2(begin, end, only.Position.AsVector2(), percent) : Vector2.Lerp(begin, end, Math.Clamp(percent, 0, 1));
    }

    public static Vector2 GetBezierPoint2(Vector2 begin, Vector2 end, Vector2 control, float percent) =>
        Vector2.Lerp(Vector2.Lerp(begin, control, percent), Vector2.Lerp(control, end, percent), percent);

    public static Vector2 GetBezierPoint3(Vector2 begin, Vector2 end, Vector2 cp1, Vector2 cp2, float percent) =>
        Vector2.Lerp(GetBezierPoint2(begin, cp2, cp1, percent), GetBezierPoint2(cp1, end, cp2, percent), percent);

    /// <summary>Whether a straight line leads over a stretch.</summary>
    public static bool IsCrossed(PathSegment segment, Vector2 from, Vector2 to)
    {
        const int Parts = 16;
        var at = segment.p1.Position;
        for (var i = 1; i <= Parts; i++)
        {
            var next = GetBezierPoint(segment, (float)i / Parts, reverseDirection: false);
            if (Side(from, to, at) * Side(from, to, next) <= 0 && Side(at, next, from) * Side(at, next, to) <= 0)
                return true;
            at = next;
        }
        return false;

        static float Side(Vector2 from, Vector2 to, Vector2 point) => (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
    }

    /// <summary>Goes on by a distance and answers where that leads. At the end of the stretch the part is 1 or a little more.</summary>
    public static Vector2 GetBezierPointWithDistance(PathSegment segment, Vector2 currentPos, ref float currentJurneyPercent, float distance, bool reverseDirection)
    {
        var step = Math.Max(0.0005f, 0.001f / (segment.Distance() / 10));
        while (distance > 0 && currentJurneyPercent < 1)
        {
            var next = GetBezierPoint(segment, currentJurneyPercent + step, reverseDirection);
            var way = Vector2.Distance(currentPos, next);
            // The last step is cut short, or whoever has more frames would be faster.
            var part = way > distance ? distance / way : 1;
            currentPos = Vector2.Lerp(currentPos, next, part);
            currentJurneyPercent += step * part;
            distance -= way;
        }
        return currentPos;
    }
}
