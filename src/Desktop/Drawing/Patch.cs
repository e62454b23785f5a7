using System.Numerics;

namespace Willowmend.Desktop.Drawing;

/// <summary>A part of a picture between two points, each told from -1 to 1.</summary>
readonly record struct Patch(Vector2 Min, Vector2 Max)
{
    public static readonly Patch None = new(new(float.MaxValue), new(float.MinValue));
    public static readonly Patch Whole = new(-Vector2.One, Vector2.One);

    public bool IsEmpty => Min.X >= Max.X || Min.Y >= Max.Y;
    public float Size => IsEmpty ? 0 : (Max.X - Min.X) * (Max.Y - Min.Y);

    /// <summary>The box around both.</summary>
    public static Patch operator +(Patch one, Patch other) => new(Vector2.Min(one.Min, other.Min), Vector2.Max(one.Max, other.Max));

    /// <summary>The box around a patch and a point.</summary>
    public static Patch operator +(Patch one, Vector2 point) => new(Vector2.Min(one.Min, point), Vector2.Max(one.Max, point));

    /// <summary>What lies in both.</summary>
    public static Patch operator &(Patch one, Patch other) => new(Vector2.Max(one.Min, other.Min), Vector2.Min(one.Max, other.Max));

    public bool Meets(Patch other) => !(this & other).IsEmpty;

    public Patch Grown(Vector2 by) => new(Min - by, Max + by);
}
