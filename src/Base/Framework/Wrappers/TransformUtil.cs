namespace Framework;

/// <summary>Rotations towards directions, and a straight way from one object to another.</summary>
public static class TransformUtil
{
    /// <summary>The upright rotation that faces a direction; false when the direction is straight up, down or nothing.</summary>
    public static bool ToRotationH(Vector3 dir, out Quaternion rotation) => ToRotation(dir with { Y = 0 }, Vector3.UnitY, out rotation);

    public static bool ToRotation(Vector3 dir, Vector3 up, out Quaternion rotation)
    {
        var isDirection = dir != Vector3.Zero && up != Vector3.Zero;
        rotation = isDirection ? Angles.Look(dir, up) : Quaternion.Identity;
        return isDirection;
    }

    /// <summary>The turn about the upright axis in degrees, against it when negative.</summary>
    public static float GetAngleH(Quaternion rotation)
    {
        var axis = new Vector3(rotation.X, rotation.Y, rotation.Z);
        return axis == Vector3.Zero ? 0 : 2 * MathF.Atan2(axis.Length(), rotation.W) * 57.29578f * Vector3.Normalize(axis).Y;
    }

    public static void CopyTransform(SceneObject src, SceneObject dst)
    {
        dst.Parent = src.Parent;
        (dst.LocalPosition, dst.LocalRotation, dst.LocalScale) = (src.LocalPosition, src.LocalRotation, src.LocalScale);
    }

    /// <summary>Moves an object evenly from one place to another; both may move meanwhile.</summary>
    public static IEnumerator Easing(SceneObject o, SceneObject startPos, SceneObject endPos, float duration)
    {
        for (var elapsed = Time.Delta; elapsed < duration; elapsed += Time.Delta)
        {
            o.Position = Vector3.Lerp(startPos.Position, endPos.Position, elapsed / duration);
            yield return null;
        }
        o.Position = endPos.Position;
    }
}
