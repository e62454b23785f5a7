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
        var toWorld = Object.World;
        var uv = sprite?.Uv ?? new(0, 1, 1, 0);
        var place = new MeshPlace
        {
            X = new(toWorld.M11, toWorld.M21, toWorld.M31, toWorld.M41),
            Y = new(toWorld.M12, toWorld.M22, toWorld.M32, toWorld.M42),
            Z = new(toWorld.M13, toWorld.M23, toWorld.M33, toWorld.M43),
            Color = color.Vector with { W = color.A * list.Alpha },
            Part = new(uv.X, uv.W, uv.Z - uv.X, uv.Y - uv.W),
        };
        list.Add(mesh, sprite?.Texture, material, place);
        place.Rim = material?.Get("_OutlineSize").X ?? 0;
        if (place.Rim <= 0)
            return;
        place.Color = material!.Get("_OutlineColor");
        list.Add(mesh, null, null, place, SolidPart.Rim);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed();
    }
}
