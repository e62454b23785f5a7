using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// One corner of a mesh: where it lies, which way the surface faces there, its point of the picture in parts of its size
/// from the upper left, and the colour that shows where the picture is clear.
/// </summary>
public readonly record struct MeshCorner(Vector3 Position, Vector3 Facing, Vector2 Uv, Color Body = default);

/// <summary>The surface of a solid thing, made of quads whose corners run clockwise seen from outside. A triangle names its last corner twice.</summary>
public sealed class Mesh
{
    readonly MeshCorner[] corners;

    public Mesh(string name, MeshCorner[] corners)
    {
        if (corners.Length == 0 || corners.Length % 4 != 0)
            throw new ArgumentException($"The mesh \"{name}\" has {corners.Length} corners; it needs four for each quad.");
        (Name, this.corners) = (name, corners);
        var (min, max) = (corners[0].Position, corners[0].Position);
        foreach (var corner in corners)
        {
            min = Vector3.Min(min, corner.Position);
            max = Vector3.Max(max, corner.Position);
        }
        Bounds = new(min, max);
    }

    public string Name { get; }
    public ReadOnlySpan<MeshCorner> Corners => corners;

    /// <summary>Where the content build puts the body of a sprite that has one.</summary>
    public static string PathOf(string atlas, string sprite) => $"Bodies/{atlas}/{sprite}";

    /// <summary>The box around the mesh in its own space.</summary>
    public Bounds Bounds { get; }

    /// <summary>What the desktop keeps for this mesh on the graphics card.</summary>
    public IDisposable? Card { get; set; }

    /// <summary>A white box with round edges and corners. The picture covers its front, which looks along -z, and its back.</summary>
    public static Mesh Cushion(Vector3 size, float rounding, int steps = 3)
    {
        rounding = MathF.Min(rounding, MathF.Min(size.X, MathF.Min(size.Y, size.Z)) / 2);
        var core = size / 2 - new Vector3(rounding);
        var lines = steps * 2 + 2;
        var corners = new List<MeshCorner>();
        ReadOnlySpan<(Vector3 Out, Vector3 Right, Vector3 Up)> sides =
        [
            (-Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY), (Vector3.UnitZ, -Vector3.UnitX, Vector3.UnitY),
            (Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY), (-Vector3.UnitX, -Vector3.UnitZ, Vector3.UnitY),
            (Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ), (-Vector3.UnitY, Vector3.UnitX, -Vector3.UnitZ),
        ];
        foreach (var (outwards, right, up) in sides)
            for (var row = 0; row < lines - 1; row++)
                for (var column = 0; column < lines - 1; column++)
                {
                    corners.Add(At(column, row));
                    corners.Add(At(column, row + 1));
                    corners.Add(At(column + 1, row + 1));
                    corners.Add(At(column + 1, row));

                    MeshCorner At(int x, int y)
                    {
                        var (spreadX, coreX) = Line(x);
                        var (spreadY, coreY) = Line(y);
                        var facing = Vector3.Normalize(outwards + right * spreadX + up * spreadY);
                        var middle = (outwards + right * coreX + up * coreY) * core;
                        var position = middle + facing * rounding;
                        return new(position, facing, new(position.X / size.X + 0.5f, 0.5f - position.Y / size.Y), Color.White);
                    }
                }
        return new("cushion", [.. corners]);

        // Each edge takes its half of the quarter turn between two sides.
        (float Spread, float Core) Line(int index)
        {
            var isFirstHalf = index <= steps;
            var turn = isFirstHalf ? (index - steps) / (float)steps : (index - steps - 1) / (float)steps;
            return (MathF.Tan(turn * MathF.PI / 4), isFirstHalf ? -1 : 1);
        }
    }
}
