/*
 * Makes Skia colour filters, either by name through Find or from a number or colour through
 * TurnHue and Multiply. Nearly all come down to a colour matrix of four rows, for red, green, blue
 * and alpha, whose fifth column is added; Ramp puts a table of 256 steps behind one. All of them
 * leave alpha as it is, so a picture keeps its shape.
 */
using SkiaSharp;

namespace Willowmend.ContentBuilder.Art;

/// <summary>Ways to change the colours of a whole picture.</summary>
static class Looks
{
    /// <summary>
    /// Holds makers, not filters, so each Find gives a new one. In CreateCompose the second filter
    /// works first: "broken" fades before it tints. "shadow" keeps nothing of the picture's colours
    /// and paints its shape in one brown.
    /// </summary>
    static readonly Dictionary<string, Func<SKColorFilter>> all = new()
    {
        ["grey"] = () => Saturate(0, 0.9f, 0.08f),
        ["faded"] = () => Saturate(0.35f, 0.8f, 0.18f),
        ["broken"] = () => SKColorFilter.CreateCompose(SKColorFilter.CreateColorMatrix(Tint(0.95f, 0.86f, 0.78f)), Saturate(0.35f, 0.85f, 0)),
        ["golden"] = () => Ramp((0x7A, 0x3E, 0x06), (0xFF, 0xB0, 0x1F), (0xFF, 0xF6, 0xC2)),
        ["silver"] = () => Ramp((0x4E, 0x58, 0x6B), (0xB4, 0xC0, 0xD0), (0xFF, 0xFF, 0xFF)),
        ["shadow"] = () => SKColorFilter.CreateColorMatrix(Tint(0.2f, 0.14f, 0.1f, 0)),
    };

    internal static IReadOnlyCollection<string> Names => all.Keys;

    internal static SKColorFilter? Find(string name) => all.TryGetValue(name, out var make) ? make() : null;

    /// <summary>Multiplies all colours.</summary>
    internal static SKColorFilter Multiply(Color tint) => SKColorFilter.CreateColorMatrix(Tint(tint.R, tint.G, tint.B));

    /// <summary>Turns all colours around the wheel by so many degrees: red becomes green with 120 and blue with 240.</summary>
    internal static SKColorFilter TurnHue(float degrees)
    {
        // The three factors add up to 1, so greys stay as they are. With 120 degrees own and next
        // are 0 and last is 1, which moves red into green, green into blue and blue into red.
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        // A turn about the line of greys.
        var (own, next, last) = (cos + (1 - cos) / 3, (1 - cos) / 3 - sin * MathF.Sqrt(1 / 3f), (1 - cos) / 3 + sin * MathF.Sqrt(1 / 3f));
        return SKColorFilter.CreateColorMatrix([own, next, last, 0, 0, last, own, next, 0, 0, next, last, own, 0, 0, 0, 0, 0, 1, 0]);
    }

    /// <summary>Multiplies the picture's colours, or with no picture left paints them.</summary>
    static float[] Tint(float red, float green, float blue, float keep = 1) =>
    [
        red * keep, 0, 0, 0, red * (1 - keep),
        0, green * keep, 0, 0, green * (1 - keep),
        0, 0, blue * keep, 0, blue * (1 - keep),
        0, 0, 0, 1, 0,
    ];

    static SKColorFilter Saturate(float saturation, float contrast, float lift)
    {
        // The weights of brightness, which add up to 1. A grey therefore ends at its value times
        // contrast plus lift: for "grey", black becomes 0.08 and white 0.98.
        var (red, green, blue) = (0.2126f * (1 - saturation), 0.7152f * (1 - saturation), 0.0722f * (1 - saturation));
        return SKColorFilter.CreateColorMatrix(
        [
            (red + saturation) * contrast, green * contrast, blue * contrast, 0, lift,
            red * contrast, (green + saturation) * contrast, blue * contrast, 0, lift,
            red * contrast, green * contrast, (blue + saturation) * contrast, 0, lift,
            0, 0, 0, 1, 0,
        ]);
    }

    /// <summary>Colours the picture by its brightness alone, as metal does.</summary>
    static SKColorFilter Ramp(params (byte Red, byte Green, byte Blue)[] colors)
    {
        // Needs at least two colours, as each step lies between a colour and the next.
        var (alphas, reds, greens, blues) = (new byte[256], new byte[256], new byte[256], new byte[256]);
        for (var i = 0; i < 256; i++)
        {
            alphas[i] = (byte)i;
            var place = i / 255f * (colors.Length - 1);
            // The limit keeps the last entry inside: with three colours, 255 gives place 2, but
            // step 1 and part 1, which is exactly the last colour.
            var step = Math.Min((int)place, colors.Length - 2);
            var (from, to, part) = (colors[step], colors[step + 1], place - step);
            reds[i] = (byte)(from.Red + (to.Red - from.Red) * part);
            greens[i] = (byte)(from.Green + (to.Green - from.Green) * part);
            blues[i] = (byte)(from.Blue + (to.Blue - from.Blue) * part);
        }
        // Saturate runs first and makes the three channels equal, so that all tables are read at
        // the same entry. Its contrast of 1.1 lets brightness from about 0.91 upwards reach the
        // last colour.
        return SKColorFilter.CreateCompose(SKColorFilter.CreateTable(alphas, reds, greens, blues), Saturate(0, 1.1f, 0));
    }
}
