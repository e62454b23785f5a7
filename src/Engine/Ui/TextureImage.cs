using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Shows any texture in its rectangle: a downloaded picture, what a camera drew.</summary>
public sealed class TextureImage : Graphic
{
    Texture? texture;
    Box part = new(Vector2.Zero, Vector2.One);

    /// <summary>Without one the rectangle is a plain area.</summary>
    [Field]
    public Texture? Texture
    {
        get => texture;
        set { texture = value; Changed(); }
    }

    /// <summary>The part that is shown, in parts of the texture from its lower left.</summary>
    [Field]
    public Box Part
    {
        get => part;
        set { part = value; Changed(); }
    }

    protected override void Build(Shape shape)
    {
        var box = Rect.Local;
        shape.AddQuad(box.Min, box.Max, new(part.Min.X, 1 - part.Min.Y), new(part.Max.X, 1 - part.Max.Y), texture);
    }
}
