using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Looks along its object's forward axis and draws what lies on its layers.</summary>
public sealed class Camera : Component
{
    /// <summary>Cameras draw in rising order, each over what the ones before it drew.</summary>
    [Field] public int Depth { get; set; }

    /// <summary>One bit for each layer number that this camera sees; all but the interface unless set.</summary>
    [Field] public uint Layers { get; set; } = ~(1u << Interface.Layer);

    [Field] public bool IsOrthographic { get; set; } = true;

    /// <summary>Half the height that an orthographic camera sees, in world units.</summary>
    [Field] public float HalfHeight { get; set; } = Layout.Height / 2 / Sprite.UnitsPerWorldUnit;

    /// <summary>The angle from bottom to top that a perspective camera sees, in degrees.</summary>
    [Field] public float FieldOfView { get; set; } = 60;

    [Field] public float Near { get; set; } = 0.1f;
    [Field] public float Far { get; set; } = 1000;

    /// <summary>Paints the picture in this colour first; null draws over what is there.</summary>
    [Field] public Color? Background { get; set; }

    /// <summary>Width over height of what it draws to.</summary>
    public float Aspect { get; set; } = Layout.Aspect;

    /// <summary>Leads from the world to the picture: x and y from -1 to 1, depth from 0 to 1.</summary>
    public Matrix4x4 ViewProjection
    {
        get
        {
            var view = Matrix4x4.CreateTranslation(-Object.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Object.Rotation));
            return view * (IsOrthographic
                ? Matrix4x4.CreateOrthographicLeftHanded(HalfHeight * 2 * Aspect, HalfHeight * 2, Near, Far)
                : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * MathF.PI / 180, Aspect, Near, Far));
        }
    }

    /// <summary>The part of the world that an upright orthographic camera sees: lower left and upper right. Null for any other.</summary>
    internal Vector4? VisibleBox
    {
        get
        {
            if (!IsOrthographic || !Object.Rotation.IsIdentity)
                return null;
            var (at, half) = (Object.Position, new Vector2(HalfHeight * Aspect, HalfHeight));
            return new(at.X - half.X, at.Y - half.Y, at.X + half.X, at.Y + half.Y);
        }
    }

    protected override void Activated() => Runtime.Current.Stage.Add(this);
    protected override void Deactivated() => Runtime.Current.Stage.Remove(this);
}
