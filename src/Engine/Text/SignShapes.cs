/*
 * Computes glyphs as distance fields from a formula, so that they need no loaded font. The first
 * use of Face runs Make, which has Draw fill a field for each visible sign; later uses share that
 * face.
 */
using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Signs that need no font: the line under and through text, and the box that stands for what no font has.</summary>
static class SignShapes
{
    /// <summary>
    /// Negative codes cannot collide with a Unicode sign.
    /// </summary>
    internal const int Line = -1;
    internal const int Missing = -2;
    internal const float LineThickness = 0.08f;

    const int PixelsPerEm = 64;
    const float BoxStroke = 0.07f;

    static readonly Lazy<FontFace> face = new(Make);

    internal static FontFace Face => face.Value;

    static FontFace Make()
    {
        var builder = new FontFaceBuilder(PixelsPerEm, 0.95f, 0.25f);
        builder.Add(' ', 0.25f, GlyphField.Empty);
        builder.Add(Line, 1, Draw(new(0, -LineThickness / 2), new(1, LineThickness / 2), (_, _) => float.MaxValue));
        // Only a rim stays: at the centre depth is 0.27, and 0.07 - 0.27 = -0.2 counts as outside.
        builder.Add(Missing, 0.7f, Draw(new(0.08f, 0), new(0.62f, 0.7f), (_, depth) => BoxStroke - depth));
        return builder.Build();
    }

    /// <summary>A rectangle with round corners; the caller may hollow it out by a second distance.</summary>
    static GlyphField Draw(Vector2 min, Vector2 max, Func<Vector2, float, float> other)
    {
        var left = (int)MathF.Floor((min.X - FontFace.Outside) * PixelsPerEm);
        var top = (int)MathF.Ceiling((max.Y + FontFace.Outside) * PixelsPerEm);
        var width = (int)MathF.Ceiling((max.X + FontFace.Outside) * PixelsPerEm) - left;
        var height = top - (int)MathF.Floor((min.Y - FontFace.Outside) * PixelsPerEm);
        // A radius above half the height would make half negative; the line, 0.08 high, gets 0.04
        // and so semicircular ends.
        var round = MathF.Min(0.1f, (max.Y - min.Y) / 2);
        var half = (max - min) / 2 - new Vector2(round);
        var field = new byte[width * height];
        for (var i = 0; i < field.Length; i++)
        {
            // Samples pixel centres; rows run downwards while y grows upwards.
            var point = new Vector2(left + i % width + 0.5f, top - i / width - 0.5f) / PixelsPerEm;
            var beside = Vector2.Abs(point - (min + max) / 2) - half;
            // Positive inside, negative outside.
            var depth = round - Vector2.Max(beside, Vector2.Zero).Length() - MathF.Min(MathF.Max(beside.X, beside.Y), 0);
            field[i] = GlyphField.Encode(MathF.Min(depth, other(point, depth)));
        }
        return new(left, top, width, height, field);
    }
}
