using System.Numerics;

namespace Willowmend.Desktop.Drawing;

/// <summary>Part of the window or of a texture in its own pixels, from the lower left corner.</summary>
readonly record struct Area(int X, int Y, int Width, int Height)
{
    /// <summary>The pixel at a point that is told from -1 to 1.</summary>
    public Vector2 Pixel(Vector2 point) => new Vector2(X, Y) + (point + Vector2.One) / 2 * new Vector2(Width, Height);

    /// <summary>The part between two points that are told from -1 to 1 and may lie outside.</summary>
    public Area Between(Vector2 one, Vector2 other)
    {
        var from = Vector2.Clamp(Pixel(Vector2.Min(one, other)), new(X, Y), new(X + Width, Y + Height));
        var to = Vector2.Clamp(Pixel(Vector2.Max(one, other)), new(X, Y), new(X + Width, Y + Height));
        var (left, bottom) = ((int)MathF.Round(from.X), (int)MathF.Round(from.Y));
        return new(left, bottom, (int)MathF.Round(to.X) - left, (int)MathF.Round(to.Y) - bottom);
    }
}
