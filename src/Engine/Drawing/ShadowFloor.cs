using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// A level floor, or a wall's top, with its middle at its object's place, on which the shadows of solid things fall. Nothing
/// else of it is seen, so it belongs where a picture shows a floor.
/// </summary>
public sealed class ShadowFloor : Renderer
{
    static readonly PerRuntime<Mesh> square = new(static () => new("floor",
    [
        new(new(-0.5f, -0.5f, 0), -Vector3.UnitZ, Vector2.Zero), new(new(-0.5f, 0.5f, 0), -Vector3.UnitZ, Vector2.Zero),
        new(new(0.5f, 0.5f, 0), -Vector3.UnitZ, Vector2.Zero), new(new(0.5f, -0.5f, 0), -Vector3.UnitZ, Vector2.Zero),
    ]));

    /// <summary>Its length along the world's x and z axes.</summary>
    [Field] public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>How high the frame around it is, which throws a shadow, too; 0 for none.</summary>
    [Field] public float Frame { get; set; }

    public override Bounds Bounds => new(Object.Position - Half, Object.Position + Half);

    protected internal override bool IsStill => true;

    Vector3 Half => new(Size.X / 2, 0, Size.Y / 2);

    protected internal override void Draw(DrawList list)
    {
        Add(Vector3.Zero, Size, SolidPart.Floor);
        if (Frame <= 0)
            return;
        // As wide as no shadow of it is long.
        var (wide, half) = (Frame * 4, Size / 2);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Add(new(side * (half.X + wide / 2), Frame, 0), new(wide, Size.Y + wide * 2), SolidPart.Unseen);
            Add(new(0, Frame, side * (half.Y + wide / 2)), new(Size.X + wide * 2, wide), SolidPart.Unseen);
        }

        void Add(Vector3 from, Vector2 size, SolidPart part)
        {
            var at = Object.Position + from;
            list.Add(square.Value, null, null, new() { X = new(size.X, 0, 0, at.X), Y = new(0, 0, -1, at.Y), Z = new(0, size.Y, 0, at.Z), Color = Vector4.One }, part);
        }
    }
}
