using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Willowmend.Engine;

/// <summary>
/// Ties a scene object with its colliders to a body of the physics engine, whose origin is the centre of the mass.
/// Whoever moved last leads: the object after it was placed by hand, else the body.
/// </summary>
sealed class Solid
{
    /// <summary>Below both, a body that settles soon counts as hardly moving: world units and radians a second.</summary>
    const float SlowSpeed = 0.6f, SlowSpin = 3;

    /// <summary>Below these for this long, it falls asleep.</summary>
    const float SleepSpeed = 1, SleepSpin = 3, SleepSeconds = 0.2f;

    static readonly (float, float) usualBrake = (0.002f, 0.005f), strongBrake = (0.3f, 0.3f);

    readonly PhysicsWorld world = Runtime.Current.Physics;
    readonly List<Collider> colliders = [];
    readonly List<RigidBodyShape> shapes = [];
    ConeLimit? lean;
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

    /// <summary>Keeps the body's upper side within so many degrees of the sky; 0 for any.</summary>
    internal void LimitLean(float degrees)
    {
        if (lean != null)
            world.Remove(lean);
        lean = null;
        if (degrees <= 0)
            return;
        Follow();
        lean = world.Tie(Rigid);
        lean.Initialize(JVector.UnitY, Object.Up.ToPhysics(), AngularLimit.FromDegree(0, degrees));
    }

    internal void Brake()
    {
        if (Rigid.IsActive)
            Rigid.Damping = Rigid.Velocity.Length() < SlowSpeed && Rigid.AngularVelocity.Length() < SlowSpin ? strongBrake : usualBrake;
    }

    internal void FallAsleepSoon()
    {
        Rigid.DeactivationThreshold = (SleepSpin, SleepSpeed);
        Rigid.DeactivationTime = TimeSpan.FromSeconds(SleepSeconds);
    }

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
