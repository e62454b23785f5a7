using SkiaSharp;

namespace Willowmend.ContentBuilder.Fonts.Faces;

/// <summary>The outline of one sign as straight edges, y downwards.</summary>
sealed class GlyphOutline
{
    /// <summary>How far an edge may lie beside the curve that it stands for, in pixels.</summary>
    const float Tolerance = 0.02f;

    readonly List<(SKPoint From, SKPoint To)> lines = [];

    /// <summary>Joins the parts of a sign. Strokes that overlap are merged, so that only the outer contour counts.</summary>
    internal GlyphOutline(SKFont font, GlyphPart[] parts)
    {
        using var builder = new SKPathBuilder();
        foreach (var part in parts)
            using (var glyph = font.GetGlyphPath(part.Glyph))
                if (glyph != null)
                    builder.AddPath(glyph, part.X * font.Size, -part.Y * font.Size);
        using var path = builder.Detach();
        using var merged = path.Simplify();
        Flatten(merged ?? path);
        Left = float.MaxValue;
        Top = float.MaxValue;
        Right = float.MinValue;
        Bottom = float.MinValue;
        foreach (var (from, to) in lines)
        {
            Edges.Add(from.X, from.Y, to.X, to.Y);
            (Left, Right) = (Math.Min(Left, from.X), Math.Max(Right, from.X));
            (Top, Bottom) = (Math.Min(Top, from.Y), Math.Max(Bottom, from.Y));
        }
    }

    internal bool IsEmpty => lines.Count == 0;
    internal EdgeList Edges { get; } = new();
    internal float Left { get; }
    internal float Top { get; }
    internal float Right { get; }
    internal float Bottom { get; }

    /// <summary>Where a horizontal line enters and leaves the glyph, from left to right.</summary>
    internal void FindCrossings(float y, List<float> crossings)
    {
        crossings.Clear();
        foreach (var (from, to) in lines)
            if (from.Y <= y != to.Y <= y)
                crossings.Add(from.X + (y - from.Y) / (to.Y - from.Y) * (to.X - from.X));
        crossings.Sort();
    }

    void Flatten(SKPath path)
    {
        var points = new SKPoint[4];
        using var verbs = path.CreateIterator(forceClose: true);
        for (var verb = verbs.Next(points); verb != SKPathVerb.Done; verb = verbs.Next(points))
            switch (verb)
            {
                case SKPathVerb.Line:
                    Add(points[0], points[1]);
                    break;
                case SKPathVerb.Quad:
                    Curve(points[0], points[1], points[2]);
                    break;
                case SKPathVerb.Conic:
                    var quads = SKPath.ConvertConicToQuads(points[0], points[1], points[2], verbs.ConicWeight(), 2);
                    for (var i = 0; i + 2 < quads.Length; i += 2)
                        Curve(quads[i], quads[i + 1], quads[i + 2]);
                    break;
                case SKPathVerb.Cubic:
                    throw new NotSupportedException("The outline has cubic curves, which TrueType fonts do not.");
            }
    }

    void Curve(SKPoint from, SKPoint bend, SKPoint to)
    {
        // The line between two points of a quadratic curve misses it by a quarter of its second difference.
        var second = (from - bend - bend + to).Length;
        var steps = Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(second / 4 / Tolerance)));
        var last = from;
        for (var i = 1; i <= steps; i++)
        {
            float t = (float)i / steps, rest = 1 - t;
            var next = new SKPoint(
                rest * rest * from.X + 2 * rest * t * bend.X + t * t * to.X,
                rest * rest * from.Y + 2 * rest * t * bend.Y + t * t * to.Y);
            Add(last, next);
            last = next;
        }
    }

    void Add(SKPoint from, SKPoint to)
    {
        if (from != to)
            lines.Add((from, to));
    }
}
