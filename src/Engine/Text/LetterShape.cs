using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// Turns placed signs into quads. What lies behind the letters, outline and shadow, comes before all letters, so that
/// none covers its neighbour.
/// </summary>
static class LetterShape
{
    /// <summary>Room around a letter for its smooth edge, in ems.</summary>
    const float EdgeRoom = 0.06f;

    /// <summary>How far a slanted letter leans for each em of height.</summary>
    const float Slant = 0.2f;

    /// <summary>The round ends of a line, which are not stretched with it, in ems.</summary>
    const float LineEnd = 0.1f;

    internal static void Add(Shape shape, ReadOnlySpan<PlacedSign> signs, TextStyle style, Color color, TextArc? arc)
    {
        shape.Expect(style.HasBack ? signs.Length * 2 : signs.Length);
        for (var i = 0; style.HasBack && i < signs.Length; i++)
            if (signs[i].Glyph is { } glyph)
            {
                var before = shape.Quads;
                Add(shape, signs[i], Back(glyph, style, signs[i].Color?.A ?? 1), style.OutlineWidth, style.ShadowDrop, style.ShadowBlur);
                arc?.Bend(shape.From(before), signs[i], i);
            }
        for (var i = 0; i < signs.Length; i++)
        {
            var (sign, before) = (signs[i], shape.Quads);
            if (sign.Glyph is { } glyph)
                Add(shape, sign, new() { Color = (sign.Color ?? style.Face * color).Vector, Style = glyph.Code }, 0, 0, 0);
            else if (sign.Picture is { } picture)
                AddPicture(shape, sign, picture);
            arc?.Bend(shape.From(before), sign, i);
        }
    }

    /// <summary>What all corners of a letter's back share; the shader reads the lengths as bytes.</summary>
    static Vertex Back(Glyph glyph, TextStyle style, float alpha)
    {
        var outline = style.Outline;
        return new()
        {
            Color = new(outline.R, outline.G, outline.B, outline.A * alpha),
            Outline = Byte(style.Shadow.R) | Byte(style.Shadow.G) << 8 | Byte(style.Shadow.B) << 16 | Byte(style.Shadow.A) << 24,
            Style = glyph.Code | Length(style.OutlineWidth) << 8 | Length(style.ShadowDrop) << 16 | Length(style.ShadowBlur) << 24,
        };

        static uint Length(float ems) => Byte(ems / FontFace.Outside);
        static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
    }

    static void Add(Shape shape, in PlacedSign sign, in Vertex like, float reach, float drop, float blur)
    {
        var glyph = sign.Glyph!;
        var around = reach + blur + EdgeRoom;
        glyph.Cut(new(around, around + drop), new(around), out var min, out var max);
        if (sign.Length == 0)
        {
            AddPart(shape, sign, like, min, max, 0);
            return;
        }
        var end = Math.Min(LineEnd, sign.Length / sign.Size / 2);
        var stretch = sign.Length / sign.Size - glyph.Advance;
        AddPart(shape, sign, like, min, max with { X = end }, 0);
        AddPart(shape, sign, like, min with { X = end }, max with { X = glyph.Advance - end }, 0, stretch);
        AddPart(shape, sign, like, min with { X = glyph.Advance - end }, max, stretch);
    }

    /// <summary>Adds a part of a letter's field, moved to the right and stretched by these ems.</summary>
    static void AddPart(Shape shape, in PlacedSign sign, Vertex corner, Vector2 min, Vector2 max, float shift, float stretch = 0)
    {
        var glyph = sign.Glyph!;
        var corners = shape.Add(1, glyph.Page);
        for (var i = 0; i < 4; i++)
        {
            var point = new Vector2(i < 2 ? min.X : max.X, i is 1 or 2 ? max.Y : min.Y);
            corner.Uv = glyph.Uv(point);
            point.X += shift + (i < 2 ? 0 : stretch) + (sign.IsSlanted ? point.Y * Slant : 0);
            corner.Position = new(sign.At + point * sign.Size, 0);
            corners[i] = corner;
        }
    }

    static void AddPicture(Shape shape, in PlacedSign sign, Sprite picture)
    {
        var height = sign.Length * picture.Size.Y / Math.Max(picture.Size.X, 1);
        var min = sign.At + new Vector2(0, sign.Size * 0.35f - height / 2);
        Slices.Add(shape, new(min, new(sign.Length, height)), picture, min, min + new Vector2(sign.Length, height));
    }
}
