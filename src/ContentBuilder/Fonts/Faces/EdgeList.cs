/*
 * Finds how far a point is from the nearest of many edges, a full vector of edges at a time. Each
 * edge lies at one index of five parallel arrays: its start, its way to the end and one over its
 * squared length. One list is filled with Add, another takes over the nearby edges with TakeNear,
 * and DistanceTo then asks that smaller list. Vectors are read in whole blocks, so the slots that
 * follow the last edge must hold copies of it, which TakeNear sees to.
 */
using System.Numerics;

namespace Willowmend.ContentBuilder.Fonts.Faces;

/// <summary>Straight edges side by side, so that the distances to several are found with one instruction.</summary>
sealed class EdgeList
{
    static readonly int lanes = Vector<float>.Count;

    float[] startX = new float[256], startY = new float[256], alongX = new float[256], alongY = new float[256], inverse = new float[256];

    internal int Count { get; private set; }

    internal void Clear() => Count = 0;

    internal void Add(float x0, float y0, float x1, float y1)
    {
        var (dx, dy) = (x1 - x0, y1 - y0);
        // The edge needs some length, or this divides by zero; GlyphOutline drops lines whose ends
        // are equal.
        Add(x0, y0, dx, dy, 1 / (dx * dx + dy * dy));
    }

    /// <summary>Takes over the edges that may be the nearest for any point within a radius around this one.</summary>
    internal void TakeNear(EdgeList from, float x, float y, float radius, ref float[] distances)
    {
        Clear();
        if (distances.Length < from.startX.Length)
            distances = new float[from.startX.Length];
        from.Pad();
        var least = float.MaxValue;
        for (var i = 0; i < from.Count; i += lanes)
            from.SquaresTo(x, y, i).CopyTo(distances, i);
        for (var i = 0; i < from.Count; i++)
            least = Math.Min(least, distances[i]);
        // If the nearest edge is 3 away and the radius is 2, any point in the circle has an edge
        // within 5, and that edge lies within 7 of the centre.
        var limit = MathF.Sqrt(least) + 2 * radius;
        for (var i = 0; i < from.Count; i++)
            if (distances[i] <= limit * limit)
                Add(from.startX[i], from.startY[i], from.alongX[i], from.alongY[i], from.inverse[i]);
        Pad();
    }

    /// <summary>How far a point is from the nearest edge.</summary>
    internal float DistanceTo(float x, float y)
    {
        var least = new Vector<float>(float.MaxValue);
        for (var i = 0; i < Count; i += lanes)
            least = Vector.Min(least, SquaresTo(x, y, i));
        var square = least[0];
        for (var lane = 1; lane < lanes; lane++)
            square = Math.Min(square, least[lane]);
        return MathF.Sqrt(square);
    }

    Vector<float> SquaresTo(float x, float y, int at)
    {
        Vector<float> dx = new(alongX, at), dy = new(alongY, at);
        var fromX = new Vector<float>(x) - new Vector<float>(startX, at);
        var fromY = new Vector<float>(y) - new Vector<float>(startY, at);
        // Where on the edge the nearest point lies, held between its ends: for the point (6, 3)
        // and an edge from (0, 0) to (4, 0), 24 / 16 = 1.5 becomes 1, and the square is 4 + 9 =
        // 13.
        var part = Vector.Min(Vector.Max((fromX * dx + fromY * dy) * new Vector<float>(inverse, at), Vector<float>.Zero), Vector<float>.One);
        fromX -= part * dx;
        fromY -= part * dy;
        return fromX * fromX + fromY * fromY;
    }

    void Add(float x, float y, float dx, float dy, float oneOverSquare)
    {
        if (Count + lanes >= startX.Length)
        {
            var size = startX.Length * 2;
            Array.Resize(ref startX, size);
            Array.Resize(ref startY, size);
            Array.Resize(ref alongX, size);
            Array.Resize(ref alongY, size);
            Array.Resize(ref inverse, size);
        }
        startX[Count] = x;
        startY[Count] = y;
        alongX[Count] = dx;
        alongY[Count] = dy;
        inverse[Count] = oneOverSquare;
        Count++;
    }

    /// <summary>Repeats the last edge up to a whole number of lanes.</summary>
    void Pad()
    {
        var count = Count;
        while (Count > 0 && Count % lanes != 0)
            Add(startX[count - 1], startY[count - 1], alongX[count - 1], alongY[count - 1], inverse[count - 1]);
        // The copies do not count as edges, so the next Add overwrites them.
        Count = count;
    }
}
