using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Willowmend.Engine;

/// <summary>
/// A solid shape. It belongs to the nearest <see cref="Body"/> on its object or above and moves with it; without one it
/// stands still until its object is moved. Scale counts. Switched off, things and rays pass through.
/// </summary>
public abstract class Collider : Component
{
    /// <summary>Nothing solid is thinner than this; the physics engine knows no flat shapes.</summary>
    protected const float Thinnest = 0.001f;

    Vector3 centre;
    Solid? solid;

    /// <summary>The shape's middle in its object's space.</summary>
    [Field]
    public Vector3 Centre
    {
        get => centre;
        set { centre = value; Reshape(); }
    }

    /// <summary>Makes the shape, centred and in the size that the object's scale gives it.</summary>
    internal abstract RigidBodyShape Make(Vector3 scale);

    /// <summary>Has the shape made anew before it is next used.</summary>
    protected void Reshape() => solid?.Reshape();

    protected override void Activated() => Join();
    protected override void Deactivated() => Leave();

    /// <summary>Joins the body that there is now.</summary>
    internal void Join()
    {
        Leave();
        solid = Object.GetAbove<Body>() is { IsActive: true } body ? body.Solid! : new Solid(Object, null);
        solid.Add(this);
    }

    void Leave()
    {
        solid?.Remove(this);
        solid = null;
    }
}

/// <summary>A solid box.</summary>
public sealed class BoxCollider : Collider
{
    Vector3 size = Vector3.One;

    /// <summary>In the object's space.</summary>
    [Field]
    public Vector3 Size
    {
        get => size;
        set { size = value; Reshape(); }
    }

    internal override RigidBodyShape Make(Vector3 scale) => new BoxShape((JVector)Vector3.Max(size * scale, new(Thinnest)));
}

/// <summary>A solid ball. On a scaled object the largest scale counts.</summary>
public sealed class SphereCollider : Collider
{
    float radius = 0.5f;

    [Field]
    public float Radius
    {
        get => radius;
        set { radius = value; Reshape(); }
    }

    internal override RigidBodyShape Make(Vector3 scale) =>
        new SphereShape(MathF.Max(Thinnest, radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z))));
}

/// <summary>A solid upright rod with round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    float radius = 0.5f;
    float height = 2;

    [Field]
    public float Radius
    {
        get => radius;
        set { radius = value; Reshape(); }
    }

    /// <summary>From end to end.</summary>
    [Field]
    public float Height
    {
        get => height;
        set { height = value; Reshape(); }
    }

    internal override RigidBodyShape Make(Vector3 scale)
    {
        var thickness = MathF.Max(Thinnest, radius * MathF.Max(scale.X, scale.Z));
        return new CapsuleShape(thickness, MathF.Max(Thinnest, height * scale.Y - 2 * thickness));
    }
}

/// <summary>The smallest solid without hollows that holds some points. A few dozen are plenty.</summary>
public sealed class HullCollider : Collider
{
    /// <summary>Shapes take a while to be made, and things of a kind share their points and their size.</summary>
    static readonly ConditionalWeakTable<Vector3[], Dictionary<Vector3, PointCloudShape>> made = [];

    Vector3[] points = [];

    /// <summary>Around the shape's middle. They must not all lie in one plane. Many colliders may share them.</summary>
    [Field]
    public Vector3[] Points
    {
        get => points;
        set { points = value; Reshape(); }
    }

    /// <summary>Makes a shape before it is needed, from any thread.</summary>
    public static void MakeAhead(Vector3[] points, Vector3 scale) => Make(points, scale);

    internal override RigidBodyShape Make(Vector3 scale) => Make(points, scale);

    internal static PointCloudShape Make(Vector3[] points, Vector3 scale)
    {
        var sizes = made.GetOrCreateValue(points);
        lock (sizes)
        {
            if (!sizes.TryGetValue(scale, out var shape))
                sizes[scale] = shape = new(points.Select(point => (point * scale).ToPhysics()));
            return shape.Clone();
        }
    }
}
