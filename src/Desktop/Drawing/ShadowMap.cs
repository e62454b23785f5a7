using System.Numerics;

namespace Willowmend.Desktop.Drawing;

/// <summary>
/// A small picture, seen along the sun's rays, of how high the topmost thing lies. What lies lower is in its shadow. Each
/// thing is a flat cut-out there, at half its thickness, so that none throws a shadow on itself.
/// </summary>
sealed class ShadowMap
{
    /// <summary>Heights above the floor are told in parts of this.</summary>
    const float Room = 4;

    /// <summary>What lies higher is not shaded.</summary>
    const float Highest = 2.4f;

    /// <summary>How far from its middle a shadow's edge fades, in world units.</summary>
    const float Softness = 0.09f;

    const int Side = 512;

    readonly RenderTexture picture = new("shadows", Side, Side);
    Vector2 steepness;
    float floor;
    Vector2 size = Vector2.One;

    /// <summary>Leads from the world to a place on the map, told from 0 to 1, and a height.</summary>
    public Matrix4x4 FromWorld { get; private set; }

    /// <summary>How far around a changed thing the shadows may look different, in world units.</summary>
    public static float Margin => Softness * 1.5f;

    public RenderTexture Picture => picture;

    /// <summary>Makes room for all that lies on some floors.</summary>
    /// <param name="all">The box around them; null for a picture without shadows.</param>
    /// <param name="ray">The way of the light.</param>
    public void Cover(Bounds? all, Vector3 ray)
    {
        if (all is not { } floors)
        {
            // Everything is above all shadows.
            FromWorld = default(Matrix4x4) with { M43 = 1, M44 = 1 };
            return;
        }
        floor = floors.Min.Y;
        // A sun at the horizon would throw endless shadows.
        steepness = new Vector2(ray.X, ray.Z) / MathF.Max(-ray.Y, 0.2f);
        var (near, far) = (new Vector2(floors.Min.X, floors.Min.Z), new Vector2(floors.Max.X, floors.Max.Z));
        var away = steepness * Highest;
        var (min, max) = (Vector2.Min(near, near + away), Vector2.Max(far, far + away));
        size = Vector2.Max(max - min, new(0.01f));
        var (from, lean) = (-(min + steepness * floor) / size, steepness / size);
        FromWorld = new(
            1 / size.X, 0, 0, 0,
            lean.X, lean.Y, 1 / Room, 0,
            0, 1 / size.Y, 0, 0,
            from.X, from.Y, -floor / Room, 1);
    }

    /// <summary>Where the ray through a point meets the floor.</summary>
    public Vector3 OnFloor(Vector3 point)
    {
        var height = MathF.Max(point.Y - floor, 0);
        return new(point.X + steepness.X * height, point.Y - height, point.Z + steepness.Y * height);
    }

    /// <summary>Where a point is on the map, told from -1 to 1.</summary>
    public Vector2 PlaceOf(Vector3 point) => Vector3.Transform(point, FromWorld).AsVector2() * 2 - Vector2.One;

    /// <summary>Lets an effect ask the map.</summary>
    public void Tell(Effect effect, bool isCoarse)
    {
        effect.Ask(FromWorld, picture);
        effect.Set("shadowEdge", new(new Vector2(Softness) / size, isCoarse ? 1 : 0, 0));
    }
}
