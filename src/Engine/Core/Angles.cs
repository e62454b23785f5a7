using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Turns between rotations and three angles in degrees, applied in the order z, x, y.</summary>
public static class Angles
{
    const float Degree = MathF.PI / 180;

    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Quaternion About(Vector3 axis, float degrees) =>
        Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * Degree);

    /// <summary>The rotation that turns +z towards a direction and keeps +y as near to the upper side as it can.</summary>
    public static Quaternion Look(Vector3 direction, Vector3? up = null)
    {
        var forward = Vector3.Normalize(direction);
        var right = Vector3.Cross(up ?? Vector3.UnitY, forward);
        // Straight up or down, any side will do.
        right = right.LengthSquared() < 1e-10f ? Vector3.UnitX : Vector3.Normalize(right);
        var above = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new(
            right.X, right.Y, right.Z, 0, above.X, above.Y, above.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>The three angles of a rotation, each from 0 to below 360.</summary>
    public static Vector3 Of(Quaternion q)
    {
        // Where the forward axis points tells x and y; straight up or down, z takes part in y and counts as 0.
        var (forwardX, forwardZ) = (2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y));
        var flat = MathF.Sqrt(forwardX * forwardX + forwardZ * forwardZ);
        var x = MathF.Atan2(2 * (q.W * q.X - q.Y * q.Z), flat);
        var isUpright = flat < 1e-4f;
        var y = isUpright ? 2 * MathF.Atan2(q.Y, q.W) : MathF.Atan2(forwardX, forwardZ);
        var z = isUpright ? 0 : MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        return new(Turn(x), Turn(y), Turn(z));

        static float Turn(float radians)
        {
            var degrees = radians / Degree;
            return degrees < 0 ? degrees + 360 : degrees;
        }
    }
}
