using System.Numerics;

namespace Willowmend.ContentBuilder.Art.Bodies;

/// <summary>
/// What of a picture is not clear, on a coarse grid: its outlines, those of holes included, and how deep inside them each
/// place lies. Lengths are in cells of the grid, of which the picture's longer side has <see cref="Side"/>; y grows downwards.
/// </summary>
sealed class Silhouette
{
    internal const int Side = 96;

    /// <summary>Specks that enclose less are left out.</summary>
    const float LeastArea = 8;

    readonly int columns;
    readonly int rows;
    readonly float[] solid;
    readonly float[] depths;

    /// <param name="size">Of the picture, in whatever unit.</param>
    /// <param name="alphaAt">How solid it is at a place that is told in parts of its size.</param>
    internal Silhouette(Vector2 size, Func<Vector2, float> alphaAt)
    {
        Cell = MathF.Max(size.X, size.Y) / Side;
        // A clear cell all around closes what reaches to the picture's edge.
        (columns, rows) = ((int)MathF.Ceiling(size.X / Cell) + 2, (int)MathF.Ceiling(size.Y / Cell) + 2);
        solid = new float[columns * rows];
        for (var y = 1; y < rows - 1; y++)
            for (var x = 1; x < columns - 1; x++)
                for (var part = 0; part < 9; part++)
                {
                    var place = new Vector2(x - 1 + (part % 3 + 0.5f) / 3, y - 1 + (part / 3 + 0.5f) / 3) * Cell / size;
                    solid[y * columns + x] += place.X < 1 && place.Y < 1 ? alphaAt(place) / 9 : 0;
                }
        Blur();
        Outlines = [.. LevelLine.All(solid, columns, rows, 0.5f).Where(line => MathF.Abs(Area(line)) > LeastArea)];
        depths = Depths([.. Outlines.SelectMany(static line => line)]);
    }

    /// <summary>The length of a cell in the unit of the picture's size.</summary>
    internal float Cell { get; }

    /// <summary>Closed lines of points that lie no more than a cell apart.</summary>
    internal List<Vector2[]> Outlines { get; }

    /// <summary>All cells that are inside, by their middles.</summary>
    internal IEnumerable<Vector2> Inside => Enumerable.Range(0, depths.Length).Where(index => depths[index] > 0).Select(index => new Vector2(index % columns, index / columns));

    /// <summary>Closed lines as deep inside as asked for.</summary>
    internal IEnumerable<Vector2[]> LinesAt(float depth) => LevelLine.All(depths, columns, rows, depth).Where(line => MathF.Abs(Area(line)) > LeastArea);

    /// <summary>How far a place is from the nearest outline; 0 outside.</summary>
    internal float DepthAt(Vector2 at)
    {
        at = Vector2.Clamp(at, Vector2.Zero, new(columns - 1.001f, rows - 1.001f));
        var (x, y) = ((int)at.X, (int)at.Y);
        var index = y * columns + x;
        return float.Lerp(
            float.Lerp(depths[index], depths[index + 1], at.X - x),
            float.Lerp(depths[index + columns], depths[index + columns + 1], at.X - x), at.Y - y);
    }

    /// <summary>The way that leads deeper inside.</summary>
    internal Vector2 Inwards(Vector2 at)
    {
        var way = new Vector2(DepthAt(at + Vector2.UnitX) - DepthAt(at - Vector2.UnitX), DepthAt(at + Vector2.UnitY) - DepthAt(at - Vector2.UnitY));
        return way == Vector2.Zero ? way : Vector2.Normalize(way);
    }

    /// <summary>A point of the grid in parts of the picture's size.</summary>
    internal Vector2 PartOf(Vector2 at, Vector2 size) => (at - new Vector2(0.5f)) * Cell / size;

    void Blur()
    {
        var sharp = solid.ToArray();
        for (var y = 1; y < rows - 1; y++)
            for (var x = 1; x < columns - 1; x++)
            {
                var sum = 0f;
                for (var part = 0; part < 9; part++)
                    sum += sharp[(y + part / 3 - 1) * columns + x + part % 3 - 1];
                solid[y * columns + x] = sum / 9;
            }
    }

    float[] Depths(Vector2[] edge)
    {
        var found = new float[solid.Length];
        for (var i = 0; i < found.Length; i++)
            if (solid[i] > 0.5f)
            {
                var (at, least) = (new Vector2(i % columns, i / columns), float.MaxValue);
                foreach (var point in edge)
                    least = MathF.Min(least, Vector2.DistanceSquared(at, point));
                found[i] = MathF.Sqrt(least);
            }
        return found;
    }

    static float Area(Vector2[] line)
    {
        var sum = 0f;
        for (var i = 0; i < line.Length; i++)
        {
            var (from, to) = (line[i], line[(i + 1) % line.Length]);
            sum += from.X * to.Y - from.Y * to.X;
        }
        return sum / 2;
    }
}
