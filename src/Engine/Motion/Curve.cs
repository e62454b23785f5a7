using System.Numerics;

namespace Willowmend.Engine;

/// <summary>A way through points, travelled at even speed: straight from point to point, or bent smoothly (Catmull-Rom).</summary>
public sealed class Curve
{
    const int SamplesPerSegment = 10;

    readonly Vector3[] points;
    readonly bool isSmooth;
    readonly float[] lengths;

    Curve(Vector3[] points, bool isSmooth)
    {
        (this.points, this.isSmooth) = (points, isSmooth);
        lengths = new float[(points.Length - 1) * SamplesPerSegment + 1];
        var last = points[0];
        for (var i = 1; i < lengths.Length; i++)
        {
            var next = OnSegments((float)i / SamplesPerSegment);
            lengths[i] = lengths[i - 1] + Vector3.Distance(last, next);
            last = next;
        }
    }

    public float Length => lengths[^1];

    public static Curve Smooth(params Vector3[] points) => new(AtLeastOne(points), isSmooth: true);
    public static Curve Straight(params Vector3[] points) => new(AtLeastOne(points), isSmooth: false);

    /// <summary>A point on the curve that one control point bends (a quadratic Bezier curve).</summary>
    public static Vector3 Bend(Vector3 start, Vector3 control, Vector3 end, float part)
    {
        var rest = 1 - part;
        return rest * rest * start + 2 * part * rest * control + part * part * end;
    }

    /// <summary>The point after this part of the length, 0 to 1.</summary>
    public Vector3 At(float part)
    {
        if (part >= 1 || Length <= 0)
            return points[^1];
        var wanted = Math.Max(0, part) * Length;
        var index = Array.BinarySearch(lengths, wanted);
        if (index >= 0)
            return OnSegments((float)index / SamplesPerSegment);
        index = ~index;
        var rest = (wanted - lengths[index - 1]) / (lengths[index] - lengths[index - 1]);
        return OnSegments((index - 1 + rest) / SamplesPerSegment);
    }

    /// <summary>The same way with one more point before its first, unless it begins there.</summary>
    internal Curve StartingAt(Vector3 point) =>
        Vector3.DistanceSquared(point, points[0]) < 1e-8f ? this : new([point, .. points], isSmooth);

    static Vector3[] AtLeastOne(Vector3[] points) =>
        points.Length > 0 ? [.. points] : throw new ArgumentException("A curve needs at least one point.");

    /// <summary>The point at a place counted in segments: 1.5 lies half way between the second and the third point.</summary>
    Vector3 OnSegments(float place)
    {
        var segment = Math.Min((int)place, points.Length - 2);
        if (segment < 0)
            return points[0];
        var t = place - segment;
        var (from, to) = (points[segment], points[segment + 1]);
        if (!isSmooth)
            return Vector3.Lerp(from, to, t);
        // Beyond both ends the way is thought to go on straight.
        var before = segment > 0 ? points[segment - 1] : from * 2 - to;
        var after = segment + 2 < points.Length ? points[segment + 2] : to * 2 - from;
        return 0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t
            + (3 * from - before - 3 * to + after) * t * t * t);
    }
}
