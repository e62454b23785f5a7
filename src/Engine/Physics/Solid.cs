using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Willowmend.Engine;

/// <summary>
/// Ties a scene object with its colliders to a body of the physics engine, whose origin is the centre of the mass.
/// Whoever moved last leads: the object after it was placed by hand, else the body.
/// </summary>
sealed class Solid
{
    readonly PhysicsWorld world = Runtime.Current.Physics;
    readonly List<Collider> colliders = [];
    readonly List<RigidBodyShape> shapes = [];
    bool isReshaped;
    int moveVersion = -1;
    Vector3 scale;
    Vector3 centre;

    internal Solid(SceneObject thing, Body? body)
    {
        (Object, Body) = (thing, body);
        Rigid = world.Make(this);
        Rigid.MotionType = body == null ? MotionType.Static : MotionType.Dynamic;
    }

    internal SceneObject Object { get; }

    /// <summary>Null for colliders that stand still.</summary>
    internal Body? Body { get; }

    internal RigidBody Rigid { get; }

    internal void Reshape() => isReshaped = true;

    internal void Add(Collider collider)
    {
        colliders.Add(collider);
        Reshape();
    }

    internal void Remove(Collider collider)
    {
        colliders.Remove(collider);
        if (colliders.Count == 0 && Body == null)
            Leave();
        else
            Reshape();
    }

    internal void Leave() => world.Remove(this);

    /// <summary>The colliders that are left behind when the body goes.</summary>
    internal Collider[] Colliders => [.. colliders];

    internal Collider ColliderOf(RigidBodyShape shape) => colliders[shapes.IndexOf(shape)];

    /// <summary>Brings the physics engine up to date with where the object is, and in which size.</summary>
    internal void Follow()
    {
        if (!isReshaped && moveVersion == Object.MoveVersion)
            return;
        var toWorld = Object.ToWorld;
        moveVersion = Object.MoveVersion;
        if (isReshaped || scale != Object.WorldScale)
            MakeShapes();
        var rotation = Object.Rotation;
        Rigid.Orientation = rotation.ToPhysics();
        Rigid.Position = (toWorld.Translation + Vector3.Transform(centre, rotation)).ToPhysics();
    }

    /// <summary>Puts the object where the physics engine moved it.</summary>
    internal void Lead()
    {
        if (Body == null || !Rigid.IsActive)
            return;
        var rotation = Rigid.Orientation.ToScene();
        Object.Rotation = rotation;
        Object.Position = Rigid.Position.ToScene() - Vector3.Transform(centre, rotation);
        _ = Object.ToWorld;
        moveVersion = Object.MoveVersion;
    }

    void MakeShapes()
    {
        isReshaped = false;
        scale = Object.WorldScale;
        // The mass stays as it is, so that something without a shape can still be thrown.
        Rigid.ClearShapes(MassInertiaUpdateMode.Preserve);
        shapes.Clear();
        centre = MiddleOf(colliders);
        foreach (var collider in colliders)
        {
            shapes.Add(Place(collider));
            Rigid.AddShape(shapes[^1], MassInertiaUpdateMode.Preserve);
        }
        if (Body != null && shapes.Count > 0)
            Rigid.SetMassInertia(Body.Mass);
    }

    /// <summary>The colliders' middle, measured from the object along its own axes.</summary>
    Vector3 MiddleOf(List<Collider> all)
    {
        var sum = Vector3.Zero;
        foreach (var collider in all)
            sum += FromObject(collider);
        return all.Count == 0 ? sum : sum / all.Count;
    }

    Vector3 FromObject(Collider collider) =>
        Vector3.Transform(collider.Object.PointToWorld(collider.Centre) - Object.Position, Quaternion.Conjugate(Object.Rotation));

    RigidBodyShape Place(Collider collider)
    {
        var shape = collider.Make(Vector3.Max(Vector3.Abs(collider.Object.WorldScale), new(0.001f)));
        var place = FromObject(collider) - centre;
        var turn = Quaternion.Conjugate(Object.Rotation) * collider.Object.Rotation;
        return place.LengthSquared() < 1e-10f && collider.Object == Object
            ? shape
            : new TransformedShape(shape, place.ToPhysics(), JMatrix.CreateFromQuaternion(turn.ToPhysics()));
    }
}

/// <summary>The physics engine has types of its own for the same numbers.</summary>
static class PhysicsNumbers
{
    internal static JVector ToPhysics(this Vector3 vector) => new(vector.X, vector.Y, vector.Z);
    internal static JQuaternion ToPhysics(this Quaternion rotation) => new(rotation.X, rotation.Y, rotation.Z, rotation.W);
    internal static Vector3 ToScene(this JVector vector) => new(vector.X, vector.Y, vector.Z);
    internal static Quaternion ToScene(this JQuaternion rotation) => new(rotation.X, rotation.Y, rotation.Z, rotation.W);
}
