using System.Numerics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Willowmend.Engine;

/// <summary>What a ray met: the body's object, or the collider's own where there is no body.</summary>
public readonly record struct RayHit(SceneObject Object, Collider Collider, Vector3 Point, Vector3 Normal, float Distance);

/// <summary>All bodies and colliders of a runtime. Every question sees the objects where they are at that moment.</summary>
public sealed class PhysicsWorld : IDisposable
{
    readonly List<Solid> solids = [];
    readonly DynamicTree.RayCastFilterPre isOnLayers;
    readonly DynamicTree.RayCastFilterPost collect;
    readonly List<RayHit> hits = [];
    World? world;
    Vector3 gravity = new(0, -9.81f, 0);
    Ray ray;
    uint layers;

    internal PhysicsWorld()
    {
        isOnLayers = proxy => proxy is RigidBodyShape { RigidBody: { Tag: Solid solid } } shape && (layers >> solid.ColliderOf(shape).Object.Layer & 1) != 0;
        collect = result =>
        {
            hits.Add(Hit(result.Entity!, result.Normal.ToScene(), result.Lambda));
            return false;
        };
    }

    /// <summary>How many bodies there are, with colliders that stand alone.</summary>
    public int Count => solids.Count;

    /// <summary>Off, nothing moves until <see cref="Step"/> is called.</summary>
    public bool StepsItself { get; set; } = true;

    public Vector3 Gravity
    {
        get => gravity;
        set
        {
            gravity = value;
            if (world != null)
                world.Gravity = value.ToPhysics();
        }
    }

    /// <summary>
    /// Lets a few solids of a shape fall in a world of their own, on the thread that calls. Most of what a heap's first step costs
    /// is to be compiled.
    /// </summary>
    public static void Rehearse(Vector3[] points)
    {
        const int Bodies = 8, Steps = 60;
        const float Gap = 0.3f, Lean = 25;
        using var world = MakeWorld(new(0, -50, 0));
        var floor = world.CreateRigidBody();
        floor.AddShape(new BoxShape(10, 1, 10));
        floor.MotionType = MotionType.Static;
        for (var i = 1; i <= Bodies; i++)
        {
            var body = world.CreateRigidBody();
            body.AddShape(HullCollider.Make(points, Vector3.One));
            body.Position = new(i % 2 * Gap, 1 + i * Gap, 0);
            world.CreateConstraint<ConeLimit>(world.NullBody, body).Initialize(JVector.UnitY, JVector.UnitY, AngularLimit.FromDegree(0, Lean));
        }
        for (var i = 0; i < Steps; i++)
            world.Step(1f / Steps, false);
    }

    /// <summary>Moves everything on by this many seconds.</summary>
    public void Step(float seconds)
    {
        if (world == null || seconds <= 0)
            return;
        Follow();
        foreach (var solid in solids)
            solid.Body?.ApplyForces(seconds);
        world.Step(seconds, false);
        foreach (var solid in solids)
            solid.Lead();
    }

    /// <summary>The nearest thing on these layers, one bit for each layer number, that the ray meets within a distance; null for none.</summary>
    public RayHit? Cast(Ray along, float length, uint onLayers = uint.MaxValue)
    {
        if (!Aim(along, onLayers))
            return null;
        return world!.DynamicTree.RayCast(along.Origin.ToPhysics(), along.Direction.ToPhysics(), length, isOnLayers, null!, out var proxy, out var normal, out var distance)
            ? Hit(proxy!, normal.ToScene(), distance)
            : null;
    }

    /// <summary>Everything that the ray meets, nearest first.</summary>
    public IReadOnlyList<RayHit> CastAll(Ray along, float length, uint onLayers = uint.MaxValue)
    {
        hits.Clear();
        if (!Aim(along, onLayers))
            return [];
        world!.DynamicTree.RayCast(along.Origin.ToPhysics(), along.Direction.ToPhysics(), length, isOnLayers, collect, out _, out _, out _);
        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return [.. hits];
    }

    /// <summary>The flat shapes that can be met now.</summary>
    internal List<FlatCollider> Flat { get; } = [];

    public void Dispose() => world?.Dispose();

    internal void StepByItself(float seconds)
    {
        if (!StepsItself)
            return;
        try { Step(seconds); }
        catch (Exception error) { Log.Error("A step of the physics failed", error); }
    }

    internal RigidBody Make(Solid solid)
    {
        world ??= MakeWorld(gravity);
        solids.Add(solid);
        var body = world.CreateRigidBody();
        body.Tag = solid;
        return body;
    }

    /// <summary>Begins a limit between the world and a body.</summary>
    internal ConeLimit Tie(RigidBody body) => world!.CreateConstraint<ConeLimit>(world.NullBody, body);

    internal void Remove(ConeLimit limit) => world!.Remove(limit);

    internal void Remove(Solid solid)
    {
        if (solids.Remove(solid))
            world!.Remove(solid.Rigid);
    }

    /// <summary>In this mode the same things fall the same way in every run.</summary>
    static World MakeWorld(Vector3 gravity) =>
        new() { Gravity = gravity.ToPhysics(), SubstepCount = 2, SolverIterations = (8, 4), SolveMode = SolveMode.Deterministic };

    bool Aim(Ray along, uint onLayers)
    {
        (ray, layers) = (along, onLayers);
        if (world == null)
            return false;
        Follow();
        return true;
    }

    void Follow()
    {
        foreach (var solid in solids)
            solid.Follow();
    }

    RayHit Hit(IDynamicTreeProxy proxy, Vector3 normal, float distance)
    {
        var shape = (RigidBodyShape)proxy;
        var solid = (Solid)shape.RigidBody.Tag!;
        return new(solid.Object, solid.ColliderOf(shape), ray.At(distance), normal, distance);
    }
}
