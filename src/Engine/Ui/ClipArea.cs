using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Shows its object and all below it, effects included, only inside the object's rectangle, and lets them be touched only there.</summary>
public sealed class ClipArea : ScopeMaker
{
    Sprite? shape;

    /// <summary>
    /// Cuts off what lies where this sprite is clear, stretched over the rectangle. Touches go by the rectangle. Of shapes
    /// inside each other the innermost counts.
    /// </summary>
    [Field]
    public Sprite? Shape
    {
        get => shape;
        set
        {
            shape = value;
            Runtime.Current.Stage.Changed();
        }
    }

    internal override Scope Narrow(Scope around)
    {
        if (!IsActive)
            return around;
        Span<Vector3> corners = stackalloc Vector3[4];
        Object.MakeRect().WorldCorners(corners);
        var min = Vector3.Min(Vector3.Min(corners[0], corners[1]), Vector3.Min(corners[2], corners[3]));
        var max = Vector3.Max(Vector3.Max(corners[0], corners[1]), Vector3.Max(corners[2], corners[3]));
        var inside = around.WithClip(new(min.X, min.Y, max.X, max.Y));
        return shape == null ? inside : inside with { Shape = ShapeOver(min, max) };
    }

    ClipShape ShapeOver(Vector3 min, Vector3 max)
    {
        var (lowerLeft, upperRight) = (new Vector2(shape!.Uv.X, shape.Uv.Y), new Vector2(shape.Uv.Z, shape.Uv.W));
        var scale = (upperRight - lowerLeft) / (new Vector2(max.X - min.X, max.Y - min.Y) * Sprite.UnitsPerWorldUnit);
        return new(shape.Texture, new(scale, lowerLeft.X - min.X * Sprite.UnitsPerWorldUnit * scale.X, lowerLeft.Y - min.Y * Sprite.UnitsPerWorldUnit * scale.Y));
    }
}
