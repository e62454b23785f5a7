using System.Numerics;

namespace Willowmend.Engine;

/// <summary>A part of a circle on which letters stand, the heads outwards. Each stands a step further clockwise.</summary>
/// <param name="From">Where the first letter stands, in degrees from the top against the clock.</param>
/// <param name="Step">Degrees from one letter to the next.</param>
public sealed record TextArc(float Radius, float From, float Step)
{
    /// <summary>The middle of a letter above its baseline, in ems.</summary>
    const float Middle = 0.35f;

    /// <summary>Brings the corners of a sign from its place in the line to that on the circle.</summary>
    internal void Bend(Span<Vertex> corners, in PlacedSign sign, int number)
    {
        var width = sign.Length > 0 ? sign.Length : (sign.Glyph?.Advance ?? 0) * sign.Size;
        var centre = sign.At + new Vector2(width / 2, Middle * sign.Size);
        var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(From - Step * number));
        foreach (ref var corner in corners)
        {
            var bent = Vector2.Transform(new Vector2(corner.Position.X, corner.Position.Y) - centre + new Vector2(0, Radius), turn);
            corner.Position = new(bent, corner.Position.Z);
        }
    }
}
