using System.Numerics;

namespace Willowmend.ContentBuilder.Art.Bodies;

/// <summary>Points of a plane and the triangles between them, none of which has a further point in the circle around it.</summary>
sealed class Triangles
{
    readonly record struct Circle(double X, double Y, double Square);

    const int Frame = 3;

    /// <summary>No three points may lie in one line and no four on one circle, so each is moved a little.</summary>
    const double Shake = 1e-3;

    readonly List<(double X, double Y)> points = [];
    readonly List<(int A, int B, int C, Circle Around)> all = [];
    readonly HashSet<(int, int)> hole = [];

    /// <summary>All points have to lie within this distance from zero.</summary>
    internal Triangles(double reach)
    {
        points.AddRange([(0, reach * 30), (reach * 30, -reach * 20), (-reach * 30, -reach * 20)]);
        Add(0, 1, 2);
    }

    /// <summary>The numbers of the points at the corners of each triangle, clockwise where y grows upwards.</summary>
    internal IEnumerable<(int A, int B, int C)> All => all.Where(static one => one.A >= Frame && one.B >= Frame && one.C >= Frame).Select(static one => (one.A - Frame, one.B - Frame, one.C - Frame));

    /// <summary>Adds a point, whose number is the count of those before it.</summary>
    internal void Add(Vector2 point)
    {
        var (x, y) = (point.X + Shaken(0.618034), point.Y + Shaken(0.754878));
        hole.Clear();
        for (var i = all.Count - 1; i >= 0; i--)
        {
            var (a, b, c, around) = all[i];
            if ((x - around.X) * (x - around.X) + (y - around.Y) * (y - around.Y) >= around.Square)
                continue;
            all.RemoveAt(i);
            Open(a, b);
            Open(b, c);
            Open(c, a);
        }
        points.Add((x, y));
        foreach (var (from, to) in hole)
            Add(from, to, points.Count - 1);
    }

    /// <summary>An edge between two triangles that are gone is gone, too.</summary>
    void Open(int from, int to)
    {
        if (!hole.Remove((to, from)))
            hole.Add((from, to));
    }

    void Add(int a, int b, int c)
    {
        var (x, y) = points[a];
        var (bx, by, cx, cy) = (points[b].X - x, points[b].Y - y, points[c].X - x, points[c].Y - y);
        var twice = 2 * (bx * cy - by * cx);
        var (b2, c2) = (bx * bx + by * by, cx * cx + cy * cy);
        var (toX, toY) = ((cy * b2 - by * c2) / twice, (bx * c2 - cx * b2) / twice);
        all.Add((a, b, c, new(x + toX, y + toY, toX * toX + toY * toY)));
    }

    /// <summary>Steps of such a length, taken again and again, fall evenly.</summary>
    double Shaken(double step) => (points.Count * step % 1 - 0.5) * Shake;
}
