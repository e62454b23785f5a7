/*
 * Paints a sheet of four by four beads in memory and cuts sixteen sprites from it. Paint finds the
 * cell and the place within it for every pixel, and Bead works out the colour from that place
 * alone. The sprites share one texture and differ in name and in the part of it that they show.
 */
using System.Numerics;

namespace Willowmend.Desktop.Gallery;

/// <summary>Sixteen beads of different colours in one texture, painted when they are first asked for.</summary>
static class SamplePictures
{
    const int PerSide = 4;
    const int Pixels = 96;

    static readonly string[] colors = ["#F2453D", "#FF9F3A", "#FFD54A", "#5CC436", "#2F9E6E", "#3FA9EE", "#5B6EE1", "#B06AE0"];

    /// <summary>
    /// Must stay below colors: static initialisers run from top to bottom, and Paint reads that
    /// array.
    /// </summary>
    public static IReadOnlyList<Sprite> All { get; } = Paint();

    static Sprite[] Paint()
    {
        const int Side = PerSide * Pixels;
        var pixels = new byte[Side * Side * 4];
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
            {
                // The pixel at x 200, y 100 is in column 2 of row 1, which is index 6.
                var index = y / Pixels * PerSide + x / Pixels;
                // Runs from -1 to 1 across a cell, with 0 in its middle. The half takes the centre
                // of the pixel.
                var place = new Vector2(x % Pixels + 0.5f, y % Pixels + 0.5f) / Pixels * 2 - Vector2.One;
                // The first eight are round, the next eight are stars in the same colours: index 9
                // is a star in the second one.
                Bead(place, Color.Parse(colors[index % colors.Length]), isStar: index >= colors.Length, pixels.AsSpan((y * Side + x) * 4, 4));
            }
        var texture = new Texture("beads", Side, Side, pixels);
        return [.. Enumerable.Range(0, PerSide * PerSide).Select(index => new Sprite
        {
            Name = $"bead {index}",
            Texture = texture,
            Pixels = new(new Vector2(index % PerSide, index / PerSide) * Pixels, new(Pixels)),
            Size = new(64),
        })];
    }

    /// <summary>Paints one pixel of a round or five-lobed bead with a dark rim and a light from the upper left.</summary>
    static void Bead(Vector2 place, Color color, bool isStar, Span<byte> pixel)
    {
        // A star's edge swings between 0.64 and 0.92 five times around, with one point straight
        // up.
        var edge = isStar ? 0.78f + 0.14f * MathF.Cos(5 * MathF.Atan2(place.X, -place.Y)) : 0.92f;
        var depth = edge - place.Length();
        var light = 1.12f - (place - new Vector2(-0.35f, -0.45f)).Length() * 0.35f;
        // The glint is strongest at its centre and gone at a distance of 0.25.
        var shine = Math.Clamp(1 - (place - new Vector2(-0.3f, -0.4f)).Length() * 4, 0, 1) * 0.7f;
        // Up to a depth of 0.07 the rim has 55 percent of the colour; at 0.12 the lit body has
        // fully taken over.
        var body = Color.Mix(color * new Color(0.55f, 0.55f, 0.55f), Color.Mix(color * new Color(light, light, light), Color.White, shine), Math.Clamp((depth - 0.07f) * 20, 0, 1));
        // Opacity grows from 0 at the edge to 1 at a depth of 1/48, the width of one pixel, which
        // smooths the outline. Light can exceed 1, so the parts are clamped before they become
        // bytes.
        var parts = Vector4.Clamp(body.WithAlpha(Math.Clamp(depth * Pixels / 2, 0, 1)).Vector, Vector4.Zero, Vector4.One) * 255;
        pixel[0] = (byte)parts.X;
        pixel[1] = (byte)parts.Y;
        pixel[2] = (byte)parts.Z;
        pixel[3] = (byte)parts.W;
    }
}
