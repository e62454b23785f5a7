using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Widths of the four edges of a nine-slice, in pixels of the sprite.</summary>
public readonly record struct Edges(float Left, float Bottom, float Right, float Top)
{
    public bool IsZero => this == default;
}

/// <summary>A part of a texture, shown whole or in nine slices. 100 of its units are one unit of the world.</summary>
public sealed class Sprite
{
    public const float UnitsPerWorldUnit = 100;

    Vector4 uv;

    public required string Name { get; init; }
    public required Texture Texture { get; init; }

    /// <summary>The part of the texture in pixels, from its upper left corner.</summary>
    public required Box Pixels { get; init; }

    /// <summary>The size in canvas units; smaller than the pixels where art is stored finer than it is shown.</summary>
    public Vector2 Size { get; init; }

    /// <summary>The point that the sprite turns about, in parts of its size from the lower left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>The edges that keep their size when the sprite is stretched, in canvas units.</summary>
    public Edges Border { get; init; }

    /// <summary>The shape that can be touched, in canvas units around the pivot; empty for the whole rectangle.</summary>
    public Vector2[] Outline { get; init; } = [];

    /// <summary>The atlas that the sprite lies in, or nothing.</summary>
    public string Atlas { get; init; } = "";

    /// <summary>The part of the texture from 0 to 1: the sprite's lower left and upper right corner.</summary>
    internal Vector4 Uv
    {
        get
        {
            if (uv == default)
                uv = new Vector4(Pixels.Min.X, Pixels.Max.Y, Pixels.Max.X, Pixels.Min.Y) / new Vector4(Texture.Width, Texture.Height, Texture.Width, Texture.Height);
            return uv;
        }
    }

    public override string ToString() => Name;
}
