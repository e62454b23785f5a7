using System.Numerics;

namespace Willowmend.Tests;

/// <summary>Checks that a mesh has no gaps.</summary>
static class Closed
{
    /// <summary>Every edge of a closed surface belongs to two quads, which run along it in opposite directions.</summary>
    public static void Check(Mesh mesh)
    {
        var edges = new Dictionary<(Vector3, Vector3), int>();
        var corners = mesh.Corners;
        for (var i = 0; i < corners.Length; i++)
        {
            var (from, to) = (Round(corners[i].Position), Round(corners[i % 4 == 3 ? i - 3 : i + 1].Position));
            if (from == to)
                continue;
            edges[(from, to)] = edges.GetValueOrDefault((from, to)) + 1;
            edges[(to, from)] = edges.GetValueOrDefault((to, from)) - 1;
        }
        Assert.All(edges.Values, count => Assert.Equal(0, count));

        static Vector3 Round(Vector3 place) => new(MathF.Round(place.X, 3) + 0f, MathF.Round(place.Y, 3) + 0f, MathF.Round(place.Z, 3) + 0f);
    }
}
