using System.Numerics;

namespace Willowmend.ContentBuilder.Art.Bodies;

/// <summary>
/// Makes a round body out of a flat picture, of as few corners as its outline allows: those of the outline, of the line where
/// the rounding ends, along the ridges of thin parts and a few on the face.
/// </summary>
sealed class BodyMaker
{
    /// <summary>How far from its rim the body still rises. All lengths are in cells of the silhouette.</summary>
    const float Rounding = Silhouette.Side * 0.13f;

    /// <summary>Points of a ridge stand no farther apart, and closer than its sides, or triangles across would cut notches into it.</summary>
    const float BetweenRidgePoints = 8;
    const float RidgePointsPerDepth = 1.5f;

    const float BetweenFacePoints = 26;
    const float OutlineTolerance = 0.4f;
    const float ThinTolerance = 0.15f;
    const float InnerTolerance = 0.7f;

    /// <summary>How far the body leans outwards where its rounding ends.</summary>
    const float Lean = 0.35f;

    /// <summary>So far inside the outline its colour is taken, for the outermost pixels are half clear.</summary>
    const float ColourDepth = 1.2f;

    /// <summary>A triangle across a bay is cut off by halving the line around it, at most so often.</summary>
    const int MostHalvings = 8;

    readonly Bitmap picture;
    readonly Vector2 size;
    readonly Silhouette shape;
    readonly List<Vector2> points = [];
    readonly Triangles triangles = new(Silhouette.Side * 2);

    BodyMaker(Bitmap picture, Vector2 size)
    {
        (this.picture, this.size) = (picture, size);
        shape = new(size, part => ColourAt(part).A);
    }

    /// <summary>Answers null where the picture is all clear.</summary>
    /// <param name="picture">What is seen from both sides.</param>
    /// <param name="name">What the body is called in messages.</param>
    /// <param name="size">How large the picture is, in world units.</param>
    /// <param name="thickness">How thick the body is in its middle, in world units.</param>
    internal static Mesh? Make(Bitmap picture, string name, Vector2 size, float thickness)
    {
        var maker = new BodyMaker(picture, size);
        var outlines = maker.AddOutlines();
        if (outlines.Count == 0)
            return null;
        maker.AddFace();
        maker.Close(outlines);
        return new(name, [.. maker.Corners(outlines, thickness)]);
    }

    /// <summary>Adds the points of all outlines, and answers them as lists of their numbers.</summary>
    List<List<int>> AddOutlines() =>
        [.. shape.Outlines.Select(line => Polyline.SimplifyClosed(line, point => IsThin(point) ? ThinTolerance : OutlineTolerance).Select(Add).ToList()).Where(static line => line.Count > 2)];

    void AddFace()
    {
        foreach (var line in shape.LinesAt(Rounding))
            foreach (var point in Polyline.SimplifyClosed(line, static _ => InnerTolerance))
                Add(point);
        Scatter(shape.Inside.Where(IsRidge), at => MathF.Min(BetweenRidgePoints, shape.DepthAt(at) * RidgePointsPerDepth), fromRim: 1);
        Scatter(shape.Inside.Where(at => shape.DepthAt(at) > Rounding), static _ => BetweenFacePoints, fromRim: Rounding + BetweenFacePoints / 3);
    }

    int Add(Vector2 point)
    {
        points.Add(point);
        triangles.Add(point with { Y = -point.Y });
        return points.Count - 1;
    }

    /// <summary>Adds the deepest of some places, then the next that is far enough from those.</summary>
    void Scatter(IEnumerable<Vector2> places, Func<Vector2, float> apart, float fromRim)
    {
        var first = points.Count;
        foreach (var place in places.Where(at => shape.DepthAt(at) > fromRim).OrderByDescending(shape.DepthAt).ToList())
            if (points.Skip(first).All(other => Vector2.Distance(place, other) > apart(place)))
                Add(place);
    }

    /// <summary>Halves the edges of the outlines that are no edges of triangles, until all are.</summary>
    void Close(List<List<int>> outlines)
    {
        for (var i = 0; i < MostHalvings; i++)
        {
            var edges = triangles.All.SelectMany(static one => new[] { (one.A, one.B), (one.B, one.C), (one.C, one.A) }).ToHashSet();
            var isClosed = true;
            foreach (var line in outlines)
                for (var at = line.Count - 1; at >= 0; at--)
                {
                    var (from, to) = (line[at], line[(at + 1) % line.Count]);
                    if (edges.Contains((from, to)) || edges.Contains((to, from)))
                        continue;
                    line.Insert(at + 1, Add((points[from] + points[to]) / 2));
                    isClosed = false;
                }
            if (isClosed)
                return;
        }
    }

    List<MeshCorner> Corners(List<List<int>> outlines, float thickness)
    {
        var outwards = new Dictionary<int, Vector2>();
        foreach (var line in outlines)
            for (var i = 0; i < line.Count; i++)
                outwards[line[i]] = Outwards(points[line[i]], points[line[(i + line.Count - 1) % line.Count]], points[line[(i + 1) % line.Count]]);
        var front = new MeshCorner[points.Count];
        for (var i = 0; i < front.Length; i++)
            front[i] = outwards.TryGetValue(i, out var way) ? OnRim(points[i], way) : OnFace(points[i], thickness);
        var corners = new List<MeshCorner>();
        foreach (var (a, b, c) in triangles.All)
        {
            if (!IsInside((points[a] + points[b] + points[c]) / 3, outlines))
                continue;
            corners.AddRange([front[a], front[b], front[c], front[c]]);
            corners.AddRange([Back(front[c]), Back(front[b]), Back(front[a]), Back(front[a])]);
        }
        return corners;

        static MeshCorner Back(MeshCorner corner) => corner with
        {
            Position = corner.Position with { Z = -corner.Position.Z },
            Facing = corner.Facing with { Z = -corner.Facing.Z },
        };
    }

    MeshCorner OnRim(Vector2 point, Vector2 outwards)
    {
        var part = shape.PartOf(point, size);
        var inside = shape.PartOf(point - outwards * ColourDepth, size);
        return new(Place(part, 0), new(outwards.X, -outwards.Y, 0), part, ColourAt(inside).WithAlpha(1));
    }

    MeshCorner OnFace(Vector2 point, float thickness)
    {
        var part = shape.PartOf(point, size);
        var (depth, way) = (shape.DepthAt(point), -shape.Inwards(point) * Lean);
        var rest = 1 - MathF.Min(depth / Rounding, 1);
        var isEdge = MathF.Abs(depth - Rounding) < 1;
        return new(Place(part, -MathF.Sqrt(1 - rest * rest) * thickness / 2), isEdge ? Vector3.Normalize(new(way.X, -way.Y, -1)) : -Vector3.UnitZ, part, ColourAt(part).WithAlpha(1));
    }

    Vector3 Place(Vector2 part, float z) => new((part.X - 0.5f) * size.X, (0.5f - part.Y) * size.Y, z);

    /// <summary>Away from the inside, which lies to the left hand along each outline.</summary>
    static Vector2 Outwards(Vector2 at, Vector2 before, Vector2 after)
    {
        var way = Vector2.Normalize(at - before) + Vector2.Normalize(after - at);
        if (way.LengthSquared() < 0.01f)
            way = after - at;
        way = Vector2.Normalize(way);
        return new(-way.Y, way.X);
    }

    bool IsThin(Vector2 onOutline)
    {
        var way = shape.Inwards(onOutline);
        for (var depth = 1f; depth <= Rounding; depth++)
            if (shape.DepthAt(onOutline + way * depth) < depth - 1.5f)
                return true;
        return false;
    }

    /// <summary>Whether a place of a thin part lies deeper than those on both sides of it.</summary>
    bool IsRidge(Vector2 at)
    {
        var depth = shape.DepthAt(at);
        return depth < Rounding - 1 && (IsAbove(Vector2.UnitX) || IsAbove(Vector2.UnitY) || IsAbove(Vector2.One) || IsAbove(new(1, -1)));

        // Two cells away, for a ridge may be two cells wide.
        bool IsAbove(Vector2 step) => depth - MathF.Max(shape.DepthAt(at + step * 2), shape.DepthAt(at - step * 2)) > 0.7f;
    }

    bool IsInside(Vector2 at, List<List<int>> outlines)
    {
        var isInside = false;
        foreach (var line in outlines)
            for (var i = 0; i < line.Count; i++)
            {
                var (from, to) = (points[line[i]], points[line[(i + 1) % line.Count]]);
                if (from.Y > at.Y != to.Y > at.Y && at.X < (to.X - from.X) * (at.Y - from.Y) / (to.Y - from.Y) + from.X)
                    isInside = !isInside;
            }
        return isInside;
    }

    Color ColourAt(Vector2 part)
    {
        var at = Vector2.Clamp(part, Vector2.Zero, new(0.999f)) * new Vector2(picture.Width, picture.Height);
        var pixel = picture.Pixels.AsSpan(((int)at.Y * picture.Width + (int)at.X) * 4, 4);
        return new(pixel[0] / 255f, pixel[1] / 255f, pixel[2] / 255f, pixel[3] / 255f);
    }
}
