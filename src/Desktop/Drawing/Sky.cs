using System.Numerics;

namespace Willowmend.Desktop.Drawing;

/// <summary>All light of a moment.</summary>
readonly record struct Sky(Vector3 Ray, Vector4 Sun, Vector4 Above, Vector4 Below, Vector4 Shadow)
{
    /// <summary>What solid things are seen by where nobody thought of a light.</summary>
    static readonly Vector4 usual = Vector4.One;

    public static Sky Of(Stage stage)
    {
        var sun = stage.Light(LightRole.Sun);
        return new(sun?.Direction ?? -Vector3.UnitY, sun?.Color.Vector ?? default, ColorOf(LightRole.Above, usual), ColorOf(LightRole.Below, usual), ColorOf(LightRole.Shadow, default));

        Vector4 ColorOf(LightRole role, Vector4 missing) => stage.Light(role)?.Color.Vector ?? missing;
    }

    /// <summary>True for the same light a moment earlier or later: parts of a picture may show one and parts the other.</summary>
    public bool IsNear(in Sky other)
    {
        const float Near = 0.03f;
        return Vector3.Distance(Ray, other.Ray) < Near && Vector4.Distance(Sun, other.Sun) < Near && Vector4.Distance(Above, other.Above) < Near
            && Vector4.Distance(Below, other.Below) < Near && Vector4.Distance(Shadow, other.Shadow) < Near;
    }
}
