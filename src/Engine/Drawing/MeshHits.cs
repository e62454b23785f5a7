using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Asks for what is seen of a body, where a collider would be too coarse.</summary>
public static class MeshHits
{
    /// <summary>How far along a ray the body is met; null where it is not.</summary>
    public static float? DistanceAlong(this MeshRenderer body, Ray ray)
    {
        if (body.Mesh is not { } mesh || !Matrix4x4.Invert(body.Object.ToWorld, out var toMesh))
            return null;
        // Distances stay those of the world: the way is not made a unit long again.
        var (from, way) = (Vector3.Transform(ray.Origin, toMesh), Vector3.TransformNormal(ray.Direction, toMesh));
        var nearest = float.MaxValue;
        var corners = mesh.Corners;
        for (var i = 0; i < corners.Length; i += 4)
        {
            var (a, b, c, d) = (corners[i].Position, corners[i + 1].Position, corners[i + 2].Position, corners[i + 3].Position);
            nearest = Math.Min(nearest, Math.Min(Meet(from, way, a, b, c), Meet(from, way, a, c, d)));
        }
        return nearest == float.MaxValue ? null : nearest;
    }

    /// <summary>Where a line meets a triangle, in parts of its way; the largest number if it does not.</summary>
    static float Meet(Vector3 from, Vector3 way, Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, ac) = (b - a, c - a);
        var across = Vector3.Cross(way, ac);
        var area = Vector3.Dot(ab, across);
        if (Math.Abs(area) < 1e-9f)
            return float.MaxValue;
        var toFrom = from - a;
        var u = Vector3.Dot(toFrom, across) / area;
        var turned = Vector3.Cross(toFrom, ab);
        var v = Vector3.Dot(way, turned) / area;
        var distance = Vector3.Dot(ac, turned) / area;
        return u < 0
            || v < 0
            || u + v > 1
            || distance < 0 ? float.MaxValue : distance;
    }
}
