using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Shows a sprite with its pivot on the object; in the open world 100 of its units are one of the world's.</summary>
public sealed class SpriteRenderer : Renderer, ITinted, ISpriteHolder
{
    Sprite? sprite;
    Color color = Color.White;
    Material? material;
    Vector2? size;
    bool isFlippedX;
    bool isFlippedY;
    Shape? slices;
    Box sliced;

    /// <summary>The sprite's rectangle as it is: what is out of sight need not look at its sprite.</summary>
    Box whole;

    /// <summary>May be null; then nothing is seen.</summary>
    [Field]
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            whole = value == null ? default : Around(value, value.Size);
            Set(ref sprite, value);
        }
    }

    /// <summary>Parts above 1 make the sprite brighter than it is.</summary>
    [Field]
    public Color Color
    {
        get => color;
        set
        {
            color = value;
            Changed();
        }
    }

    /// <summary>Null for the usual shader.</summary>
    [Field]
    public Material? Material
    {
        get => material;
        set
        {
            material = value;
            Changed();
        }
    }

    /// <summary>The size in the object's own space, to which a sprite with a border is stretched in nine slices; null for the sprite's own.</summary>
    [Field]
    public Vector2? Size
    {
        get => size;
        set => Set(ref size, value);
    }

    [Field]
    public bool IsFlippedX
    {
        get => isFlippedX;
        set => Set(ref isFlippedX, value);
    }

    [Field]
    public bool IsFlippedY
    {
        get => isFlippedY;
        set => Set(ref isFlippedY, value);
    }

    public override Bounds Bounds
    {
        get
        {
            var (box, place) = (Box, Place);
            return Bounds.Around(place.At(box.Centre), place.Right * box.Size.X / 2, place.Up * box.Size.Y / 2);
        }
    }

    protected internal override bool IsStill => true;

    /// <summary>The sprite's rectangle in its own units around the pivot.</summary>
    Box Box => size is { } own ? Around(sprite, own / UnitSize) : whole;

    Place Place
    {
        get
        {
            var place = new Place(Object.World, UnitSize);
            return new(isFlippedX ? -place.Right : place.Right, isFlippedY ? -place.Up : place.Up, place.Origin);
        }
    }

    /// <summary>True for a point in the world, seen along z, that lies in the sprite's outline; in its rectangle if it has none.</summary>
    public bool Contains(Vector2 world)
    {
        if (sprite == null)
            return false;
        var point = Object.PointToLocal(new(world, Object.Position.Z)) / UnitSize;
        var local = new Vector2(isFlippedX ? -point.X : point.X, isFlippedY ? -point.Y : point.Y);
        return sprite.Outline.Length == 0 || size != null ? Box.Contains(local) : Polygon.Contains(sprite.Outline, local);
    }

    protected internal override void Draw(DrawList list)
    {
        var tint = color.Vector with { W = color.A * list.Alpha };
        if (sprite == null || tint.W <= 0)
            return;
        if (size != null && !sprite.Border.IsZero)
        {
            Slice(sprite);
            slices!.Draw(list, Place, tint, material);
            return;
        }
        var (box, place) = (Box, Place);
        var (centre, right, up) = (place.At(box.Centre), place.Right * box.Size.X / 2, place.Up * box.Size.Y / 2);
        var bounds = Bounds.Around(centre, right, up);
        if (!list.Shows(bounds.Min, bounds.Max))
            return;
        var to = list.Add(1, sprite.Texture, material);
        var uv = sprite.Uv;
        to[0] = new() { Position = centre - right - up, Uv = new(uv.X, uv.Y), Color = tint };
        to[1] = new() { Position = centre - right + up, Uv = new(uv.X, uv.W), Color = tint };
        to[2] = new() { Position = centre + right + up, Uv = new(uv.Z, uv.W), Color = tint };
        to[3] = new() { Position = centre + right - up, Uv = new(uv.Z, uv.Y), Color = tint };
    }

    static Box Around(Sprite? sprite, Vector2 size) => new(-(sprite?.Pivot ?? new(0.5f)) * size, size);

    /// <summary>Cuts a stretched sprite with a border, once for each size.</summary>
    void Slice(Sprite cut)
    {
        if (slices != null && sliced == Box)
            return;
        sliced = Box;
        slices ??= new();
        slices.Clear();
        Slices.Add(slices, sliced, cut, sliced.Min, sliced.Max);
        slices.Measure();
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        slices = null;
        Changed();
    }
}
