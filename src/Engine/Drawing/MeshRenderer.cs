using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Shows a solid thing, lit by the stage's light. What is nearer to the camera hides what lies behind, whatever the order.</summary>
public sealed class MeshRenderer : Renderer, ITinted
{
    Mesh? mesh;
    Sprite? sprite;
    Material? material;
    Color color = Color.White;

    [Field]
    public Mesh? Mesh
    {
        get => mesh;
        set => Set(ref mesh, value);
    }

    /// <summary>The picture on the body; null for one that is all white before it is tinted.</summary>
    [Field]
    public Sprite? Sprite
    {
        get => sprite;
        set => Set(ref sprite, value);
    }

    /// <summary>Null for the usual shader.</summary>
    [Field]
    public Material? Material
    {
        get => material;
        set => Set(ref material, value);
    }

    [Field]
    public Color Color
    {
        get => color;
        set => Set(ref color, value);
    }

    public override Bounds Bounds
    {
        get
        {
            if (mesh == null)
                return base.Bounds;
            var (toWorld, half) = (Object.ToWorld, mesh.Bounds.Size / 2);
            var reach = Vector3.Abs(Row(toWorld.M11, toWorld.M12, toWorld.M13)) * half.X
                + Vector3.Abs(Row(toWorld.M21, toWorld.M22, toWorld.M23)) * half.Y
                + Vector3.Abs(Row(toWorld.M31, toWorld.M32, toWorld.M33)) * half.Z;
            var centre = Vector3.Transform(mesh.Bounds.Centre, toWorld);
            return new(centre - reach, centre + reach);

            static Vector3 Row(float x, float y, float z) => new(x, y, z);
        }
    }

    protected internal override bool IsStill => true;

    protected internal override void Draw(DrawList list)
    {
        if (mesh == null || color.A * list.Alpha <= 0)
            return;
        var bounds = Bounds;
        if (!list.Shows(bounds.Min, bounds.Max))
            return;
        var tint = color.Vector with { W = color.A * list.Alpha };
        var outline = material?.Get("_OutlineSize").X ?? 0;
        if (outline > 0)
            Write(list, material!.Get("_OutlineColor"), outline);
        Write(list, tint, 0);
    }

    /// <summary>
    /// Writes the quads that face the camera. An outline is the same body, a bit larger and in one colour, of which only the
    /// inside of the far half is seen: around the body itself.
    /// </summary>
    void Write(DrawList list, Vector4 tint, float larger)
    {
        var (toWorld, turn) = (Object.ToWorld, Object.Rotation);
        var corners = mesh!.Corners;
        var faces = mesh.Faces;
        var isOutline = larger > 0;
        var to = list.AddSolid(faces.Length, isOutline ? null : sprite?.Texture, isOutline ? null : material);
        var uv = sprite?.Uv ?? new(0, 1, 1, 0);
        var (picture, pictureSize) = (new Vector2(uv.X, uv.W), new Vector2(uv.Z - uv.X, uv.Y - uv.W));
        var count = 0;
        for (var face = 0; face < faces.Length; face++)
        {
            var at = Vector3.Transform(corners[face * 4].Position, toWorld);
            if (Vector3.Dot(Vector3.Transform(faces[face], turn), list.TowardsEye(at)) > 0 == isOutline)
                continue;
            for (var i = 0; i < 4; i++)
            {
                ref readonly var corner = ref corners[face * 4 + i];
                var facing = Vector3.Transform(corner.Facing, turn);
                to[count++] = new()
                {
                    Position = Vector3.Transform(corner.Position, toWorld) + facing * larger,
                    Uv = picture + corner.Uv * pictureSize,
                    Color = tint,
                    Outline = isOutline ? 0 : Pack((facing + Vector3.One) / 2, 1),
                    Style = isOutline ? 0 : Pack(new(corner.Body.R, corner.Body.G, corner.Body.B), corner.Body.A),
                };
            }
        }
        list.TakeBack(faces.Length - count / 4);
    }

    /// <summary>Four numbers from 0 to 1 as bytes.</summary>
    static uint Pack(Vector3 parts, float last)
    {
        var bytes = new Vector4(parts, last) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Stage.Changed();
    }
}
