using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Shows its object and all below it, effects included, only inside the object's rectangle, and lets them be touched only there.</summary>
public sealed class ClipArea : ScopeMaker
{
    internal override Scope Narrow(Scope around)
    {
        if (!IsActive)
            return around;
        Span<Vector3> corners = stackalloc Vector3[4];
        Object.MakeRect().WorldCorners(corners);
        var min = Vector3.Min(Vector3.Min(corners[0], corners[1]), Vector3.Min(corners[2], corners[3]));
        var max = Vector3.Max(Vector3.Max(corners[0], corners[1]), Vector3.Max(corners[2], corners[3]));
        return around.WithClip(new(min.X, min.Y, max.X, max.Y));
    }
}
