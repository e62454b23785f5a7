using System.Numerics;
using Jitter2.LinearMath;

namespace Willowmend.Engine;

/// <summary>
/// Lets its object fall, roll and be pushed, with the colliders on it and below it. Placing the object by hand moves the
/// body there at once. Pushes act during the next step.
/// </summary>
public sealed class Body : Component
{
    float mass = 1;
    bool usesGravity = true;
    float friction = 0.6f;
    float bounce;
    float leanLimit;
    bool settlesSoon;
    Vector3 force;
    Vector3 torque;

    internal Solid? Solid { get; private set; }

    [Field]
    public float Mass
    {
        get => mass;
        set
        {
            if (value <= 0)
                throw new ArgumentOutOfRangeException(nameof(value), value, $"{this} needs a mass above 0.");
            mass = value;
            Solid?.Reshape();
        }
    }

    [Field]
    public bool UsesGravity
    {
        get => usesGravity;
        set
        {
            usesGravity = value;
            Take();
            Wake();
        }
    }

    /// <summary>0 slides on for ever; 1 holds fast.</summary>
    [Field]
    public float Friction
    {
        get => friction;
        set
        {
            friction = value;
            Take();
        }
    }

    /// <summary>0 stays where it falls; 1 springs back as high as it came from.</summary>
    [Field]
    public float Bounce
    {
        get => bounce;
        set
        {
            bounce = value;
            Take();
        }
    }

    /// <summary>How many degrees its upper side may turn away from the sky; 0 for any.</summary>
    [Field]
    public float LeanLimit
    {
        get => leanLimit;
        set
        {
            leanLimit = value;
            Solid?.LimitLean(value);
        }
    }

    /// <summary>What hardly moves is braked and soon falls asleep, so that a heap comes to rest. What is fast flies as before.</summary>
    [Field]
    public bool SettlesSoon
    {
        get => settlesSoon;
        set
        {
            settlesSoon = value;
            Take();
        }
    }

    /// <summary>World units a second. 0 while the body is not in the world.</summary>
    public Vector3 Velocity
    {
        get => Solid?.Rigid.Velocity.ToScene() ?? default;
        set
        {
            if (Solid != null)
                Solid.Rigid.Velocity = value.ToPhysics();
        }
    }

    /// <summary>Radians a second about each axis.</summary>
    public Vector3 Spin
    {
        get => Solid?.Rigid.AngularVelocity.ToScene() ?? default;
        set
        {
            if (Solid != null)
                Solid.Rigid.AngularVelocity = value.ToPhysics();
        }
    }

    public bool IsAsleep => Solid is not { Rigid.IsActive: true };

    /// <summary>A force for one step: heavy things move less.</summary>
    public void Push(Vector3 by)
    {
        force += by;
        Wake();
    }

    /// <summary>Like <see cref="Push"/>, but all things move alike, whatever their mass.</summary>
    public void Accelerate(Vector3 by) => Push(by * mass);

    /// <summary>A turning force for one step.</summary>
    public void Twist(Vector3 by)
    {
        torque += by;
        Wake();
    }

    /// <summary>Pushes the body away from a point, in full from nearby, not at all from the radius on.</summary>
    public void Blast(Vector3 from, float power, float radius)
    {
        var way = Object.Position - from;
        var distance = way.Length();
        if (distance >= radius)
            return;
        Push((distance > 0 ? way / distance : Vector3.UnitY) * power * (1 - distance / radius));
    }

    /// <summary>Stops the body until it is pushed, moved or hit.</summary>
    public void Sleep()
    {
        if (Solid == null)
            return;
        Velocity = default;
        Spin = default;
        force = default;
        torque = default;
        Solid.Rigid.SetActivationState(false);
    }

    public void Wake() => Solid?.Rigid.SetActivationState(true);

    protected override void Activated()
    {
        Solid = new Solid(Object, this);
        Solid.LimitLean(leanLimit);
        Take();
        foreach (var collider in Object.GetAllBelow<Collider>())
            if (collider.IsActive)
                collider.Join();
    }

    protected override void Deactivated()
    {
        var left = Solid!.Colliders;
        Solid.Leave();
        Solid = null;
        foreach (var collider in left)
            if (collider is { IsActive: true, Object.IsActive: true })
                collider.Join();
    }

    /// <summary>Turns the pushes since the last step into speed.</summary>
    internal void ApplyForces(float seconds)
    {
        if (settlesSoon)
            Solid!.Brake();
        if (force == default && torque == default)
            return;
        var rigid = Solid!.Rigid;
        rigid.Velocity += (force / mass * seconds).ToPhysics();
        rigid.AngularVelocity += JVector.Transform((torque * seconds).ToPhysics(), rigid.Data.InverseInertiaWorld);
        (force, torque) = (default, default);
    }

    void Take()
    {
        if (Solid == null)
            return;
        (Solid.Rigid.AffectedByGravity, Solid.Rigid.Friction, Solid.Rigid.Restitution) = (usesGravity, friction, bounce);
        if (settlesSoon)
            Solid.FallAsleepSoon();
    }
}
