using System.Numerics;

namespace Willowmend.Engine;

/// <summary>The upright box in the world that something fills, by its smallest and largest corner.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    /// <summary>The box around both.</summary>
    public static Bounds operator +(Bounds a, Bounds b) => new(Vector3.Min(a.Min, b.Min), Vector3.Max(a.Max, b.Max));

    /// <summary>The box around a flat rectangle, whose axes are given in the length of half its sides.</summary>
    internal static Bounds Around(Vector3 centre, Vector3 halfRight, Vector3 halfUp)
    {
        var reach = Vector3.Abs(halfRight) + Vector3.Abs(halfUp);
        return new(centre - reach, centre + reach);
    }
}
