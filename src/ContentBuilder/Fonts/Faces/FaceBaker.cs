using SkiaSharp;

namespace Willowmend.ContentBuilder.Fonts.Faces;

/// <summary>Turns a font file into distance fields.</summary>
static class FaceBaker
{
    /// <summary>Latin, Greek and Cyrillic letters are kerned, signs of fixed width are not.</summary>
    const int LastKerned = 0x52F;

    /// <summary>Smaller shifts cannot be seen, in ems.</summary>
    const float LeastKern = 0.004f;

    /// <summary>Bakes those of the signs that the font can show.</summary>
    /// <param name="scale">Makes a font that draws small letters as large as the others.</param>
    internal static FontFace Bake(byte[] file, int pixelsPerEm, IEnumerable<int> wanted, float scale)
    {
        using var shaper = new Shaper(file);
        using var data = SKData.CreateCopy(file);
        using var typeface = SKTypeface.FromData(data) ?? throw new InvalidDataException("This is no font.");
        var size = pixelsPerEm * scale;
        using var measures = MakeFont(typeface, size);
        var builder = new FontFaceBuilder(pixelsPerEm, -measures.Metrics.Ascent / pixelsPerEm, measures.Metrics.Descent / pixelsPerEm);
        var signs = wanted.Select(sign => (Sign: sign, Parts: shaper.Compose(sign), Advance: shaper.Measure(sign) * scale))
            .Where(one => one.Parts.Length > 0).ToList();
        Parallel.ForEach(signs, () => (Font: MakeFont(typeface, size), Field: new DistanceField()), (one, _, tools) =>
        {
            var outline = new GlyphOutline(tools.Font, one.Parts);
            builder.Add(one.Sign, one.Advance, outline.IsEmpty ? GlyphField.Empty : tools.Field.Draw(outline, pixelsPerEm));
            return tools;
        }, tools => tools.Font.Dispose());
        // Words stay apart, whatever the font says about a space before a V.
        Kern([.. signs.Select(one => one.Sign).Where(sign => sign <= LastKerned && !char.IsWhiteSpace((char)sign))], shaper, scale, builder);
        return builder.Build();
    }

    static void Kern(int[] signs, Shaper shaper, float scale, FontFaceBuilder builder)
    {
        var widths = signs.ToDictionary(sign => sign, sign => shaper.Measure(sign));
        foreach (var sign in signs)
            foreach (var next in signs)
                if ((shaper.Measure(sign, next) - widths[sign] - widths[next]) * scale is var shift && Math.Abs(shift) >= LeastKern)
                    builder.Kern(sign, next, shift);
    }

    static SKFont MakeFont(SKTypeface typeface, float size) =>
        new(typeface, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
}
