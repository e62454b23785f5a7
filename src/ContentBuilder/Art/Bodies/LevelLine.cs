using System.Numerics;

namespace Willowmend.ContentBuilder.Art.Bodies;

/// <summary>The closed lines along which the numbers of a grid have one height, as on a map.</summary>
static class LevelLine
{
    /// <summary>For each of the sixteen ways in which the corners of a square can lie above the line: from which side to which it runs.</summary>
    static readonly (int From, int To)[][] ways =
    [
        [], [(3, 0)], [(0, 1)], [(3, 1)], [(1, 2)], [(3, 0), (1, 2)], [(0, 2)], [(3, 2)],
        [(2, 3)], [(2, 0)], [(0, 1), (2, 3)], [(2, 1)], [(1, 3)], [(1, 0)], [(0, 3)], [],
    ];

    /// <summary>All lines; what is higher lies to the same hand along each of them. The grid's edge must be lower.</summary>
    internal static IEnumerable<Vector2[]> All(float[] heights, int columns, int rows, float level)
    {
        // Each side of a square that is crossed leads on to one other.
        var next = new Dictionary<int, int>();
        for (var y = 0; y < rows - 1; y++)
            for (var x = 0; x < columns - 1; x++)
            {
                var at = y * columns + x;
                var corners = (heights[at] > level ? 1 : 0) | (heights[at + 1] > level ? 2 : 0) | (heights[at + columns + 1] > level ? 4 : 0) | (heights[at + columns] > level ? 8 : 0);
                foreach (var (from, to) in ways[corners])
                    next[SideOf(at, from)] = SideOf(at, to);
            }
        while (next.Count > 0)
        {
            var line = new List<Vector2>();
            for (var side = next.Keys.First(); next.Remove(side, out var following); side = following)
                line.Add(Crossing(side));
            yield return [.. line];
        }

        // Twice the number of the corner where a side begins, and one more for those that run downwards.
        int SideOf(int square, int side) => side switch
        {
            0 => square * 2,
            1 => (square + 1) * 2 + 1,
            2 => (square + columns) * 2,
            _ => square * 2 + 1,
        };

        Vector2 Crossing(int side)
        {
            var (from, step) = (side / 2, side % 2 == 0 ? 1 : columns);
            var part = (level - heights[from]) / (heights[from + step] - heights[from]);
            return new Vector2(from % columns, from / columns) + (side % 2 == 0 ? Vector2.UnitX : Vector2.UnitY) * part;
        }
    }
}
