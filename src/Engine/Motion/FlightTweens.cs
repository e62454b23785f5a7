using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Takes a thing along a curve, beginning where it is.</summary>
sealed class CurveTween(SceneObject thing, Curve curve, bool inWorld, float seconds) : Tween(thing, seconds)
{
    protected override void Begin() => curve = curve.StartingAt(inWorld ? thing.Position : thing.LocalPosition);

    protected override void Apply(float part)
    {
        if (inWorld)
            thing.Position = curve.At(part);
        else
            thing.LocalPosition = curve.At(part);
    }
}

/// <summary>Flies a thing in an arc to another one, which may move meanwhile; if that goes away, to where it was last.</summary>
sealed class ChaseTween(SceneObject thing, SceneObject? goal, Vector3 end, Vector3 control, float seconds) : Tween(thing, seconds)
{
    Vector3 start;

    protected override void Begin() => start = thing.Position;

    protected override void Apply(float part)
    {
        if (goal.Exists())
            end = goal.Position;
        thing.Position = Curve.Bend(start, control, end, part) with { Z = start.Z };
    }
}

/// <summary>Turns a thing by an angle, which may be more than a full turn.</summary>
sealed class SpinTween(SceneObject thing, Vector3 degrees, float seconds) : Tween(thing, seconds)
{
    Quaternion start;

    protected override void Begin() => start = thing.LocalRotation;
    protected override void Apply(float part) => thing.LocalRotation = start * Angles.ToRotation(degrees * part);
}
