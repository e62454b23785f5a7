using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// Looks along its object's forward axis and draws what lies on its layers, to the screen or to a texture. Points of the
/// screen are told in layout units from the lower left corner, those of a texture in its pixels; their z is how far
/// before the camera they lie.
/// </summary>
public sealed class Camera : Component
{
    float? aspect;

    /// <summary>Marks the camera that the game means when it speaks of the world's camera.</summary>
    [Field] public bool IsMain { get; set; }

    /// <summary>Cameras draw in rising order, each over what the ones before it drew.</summary>
    [Field] public int Depth { get; set; }

    /// <summary>One bit for each layer number that this camera sees; all but the interface unless set.</summary>
    [Field] public uint Layers { get; set; } = ~(1u << Interface.Layer);

    [Field] public bool IsOrthographic { get; set; } = true;

    /// <summary>Half the height that an orthographic camera sees, in world units.</summary>
    [Field] public float HalfHeight { get; set; } = Layout.Height / 2 / Sprite.UnitsPerWorldUnit;

    /// <summary>The angle from bottom to top that a perspective camera sees, in degrees.</summary>
    [Field] public float FieldOfView { get; set; } = 60;

    /// <summary>What lies nearer is not seen. Below 0 an orthographic camera also sees what lies behind it.</summary>
    [Field] public float Near { get; set; } = 0.1f;

    [Field] public float Far { get; set; } = 1000;

    /// <summary>Paints the picture in this colour first; null draws over what is there.</summary>
    [Field] public Color? Background { get; set; }

    /// <summary>The part of the screen or texture that it draws to, in parts of its size from the lower left.</summary>
    [Field] public Box Viewport { get; set; } = new(Vector2.Zero, Vector2.One);

    /// <summary>Null to draw to the screen.</summary>
    [Field] public RenderTexture? Target { get; set; }

    /// <summary>Width over height of what it draws to, unless it was set to something else.</summary>
    public float Aspect
    {
        get => aspect ?? Frame.Size.X / Frame.Size.Y;
        set => aspect = value;
    }

    /// <summary>Called each time after the camera has drawn to its texture.</summary>
    public Listeners Drawn { get; } = new();

    /// <summary>Leads from the world to the picture: x and y from -1 to 1, depth from 0 to 1.</summary>
    public Matrix4x4 ViewProjection
    {
        get
        {
            var view = Matrix4x4.CreateTranslation(-Object.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Object.Rotation));
            return view * (IsOrthographic
                ? Matrix4x4.CreateOrthographicLeftHanded(HalfHeight * 2 * Aspect, HalfHeight * 2, Near, Far)
                : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * MathF.PI / 180, Aspect, NearInPerspective, Far));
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

    /// <summary>The viewport in units of the screen or the texture.</summary>
    Box Frame
    {
        get
        {
            var whole = Target == null ? Layout.Size : new(Target.Width, Target.Height);
            return new(Viewport.Min * whole, Viewport.Size * whole);
        }
    }

    float NearInPerspective => MathF.Max(Near, 0.001f);

    /// <summary>Where a point of the world is seen.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var way = Vector3.Transform(world - Object.Position, Quaternion.Conjugate(Object.Rotation));
        var half = HalfSize(way.Z);
        var part = half == Vector2.Zero ? Vector2.Zero : new Vector2(way.X, way.Y) / half;
        return new(Frame.Min + (part + Vector2.One) / 2 * Frame.Size, way.Z);
    }

    /// <summary>The point of the world that is seen at a point of the screen, as far before the camera as its z says.</summary>
    public Vector3 ToWorld(Vector3 screen)
    {
        var part = (new Vector2(screen.X, screen.Y) - Frame.Min) / Frame.Size * 2 - Vector2.One;
        return Object.Position + Vector3.Transform(new(part * HalfSize(screen.Z), screen.Z), Object.Rotation);
    }

    /// <summary>Leads from the near plane through everything that is seen at a point of the screen.</summary>
    public Ray RayThrough(Vector2 screen)
    {
        var near = IsOrthographic ? Near : NearInPerspective;
        var from = ToWorld(new(screen, near));
        return new(from, Vector3.Normalize(ToWorld(new(screen, near + 1)) - from));
    }

    /// <summary>Draws to the camera's texture at once, even while the camera is switched off.</summary>
    public void DrawNow() => Runtime.Current.Stage.DrawNow(this);

    protected override void Activated() => Runtime.Current.Stage.Add(this);
    protected override void Deactivated() => Runtime.Current.Stage.Remove(this);

    /// <summary>Half of what is seen at a distance from the camera.</summary>
    Vector2 HalfSize(float distance)
    {
        var half = IsOrthographic ? HalfHeight : MathF.Tan(FieldOfView * MathF.PI / 360) * distance;
        return new(half * Aspect, half);
    }
}
