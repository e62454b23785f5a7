using System.Runtime.CompilerServices;

namespace TMatch;

/// <summary>What is solid of a thing: the eight-sided outline of its body, with round edges.</summary>
static class ThingShape
{
    const int Sides = 8;

    /// <summary>How far the faces lie within the outline.</summary>
    const float Rounding = 0.15f;

    /// <summary>Things of a kind share their corners.</summary>
    static readonly ConditionalWeakTable<Mesh, Vector3[]> known = [];

    /// <summary>The corners of the solid, for a body that lies on its back.</summary>
    public static Vector3[] Of(Mesh mesh) => known.GetValue(mesh, static mesh => [.. CornersOf(mesh).Select(static corner => new Vector3(corner.X, -corner.Z, corner.Y))]);

    static IEnumerable<Vector3> CornersOf(Mesh mesh)
    {
        var (middle, half) = (mesh.Bounds.Centre.AsVector2(), mesh.Bounds.Size.Z / 2);
        foreach (var corner in Outline(mesh))
        {
            var inner = Vector2.Lerp(corner, middle, Math.Min(0.5f, Rounding / Vector2.Distance(corner, middle)));
            for (var side = -1; side <= 1; side += 2)
            {
                yield return new(corner, side * half / 2);
                yield return new(inner, side * half);
            }
        }
    }

    /// <summary>The corners between the lines that touch the mesh from each side.</summary>
    static IEnumerable<Vector2> Outline(Mesh mesh)
    {
        var reach = new float[Sides];
        foreach (var corner in mesh.Corners)
            for (var side = 0; side < Sides; side++)
                reach[side] = Math.Max(reach[side], Vector2.Dot(corner.Position.AsVector2(), Way(side)));
        // Where the lines of two neighbouring sides meet, an eighth of a turn apart.
        var (sin, cos) = MathF.SinCos(MathF.Tau / Sides);
        for (var side = 0; side < Sides; side++)
            yield return Way(side) * reach[side] + Way(side + 2) * (reach[(side + 1) % Sides] - reach[side] * cos) / sin;
    }

    static Vector2 Way(int side)
    {
        var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
        return new(cos, sin);
    }
}
