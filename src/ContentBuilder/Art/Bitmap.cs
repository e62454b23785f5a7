using SkiaSharp;

namespace Willowmend.ContentBuilder.Art;

/// <summary>Pixels on their way into an atlas: rows from the top, red, green, blue, alpha, colours not multiplied by alpha.</summary>
public sealed class Bitmap(int width, int height, byte[] pixels)
{
    /// <summary>Below this alpha a pixel's own colour is too coarse to be trusted.</summary>
    const byte Faint = 8;

    public int Width { get; } = width;
    public int Height { get; } = height;
    public byte[] Pixels { get; } = pixels;

    public byte AlphaAt(int x, int y) => Pixels[(y * Width + x) * 4 + 3];

    /// <summary>Takes over what was drawn, made smaller by a whole factor.</summary>
    public static Bitmap From(SKBitmap drawn, int factor)
    {
        var (width, height) = (drawn.Width / factor, drawn.Height / factor);
        var pixels = new byte[width * height * 4];
        var source = drawn.GetPixelSpan();
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                int red = 0, green = 0, blue = 0, alpha = 0;
                for (var row = y * factor; row < (y + 1) * factor; row++)
                    for (var at = row * drawn.RowBytes + x * factor * 4; at < row * drawn.RowBytes + (x + 1) * factor * 4; at += 4)
                    {
                        red += source[at];
                        green += source[at + 1];
                        blue += source[at + 2];
                        alpha += source[at + 3];
                    }
                if (alpha == 0)
                    continue;
                var to = (y * width + x) * 4;
                pixels[to] = Part(red, alpha);
                pixels[to + 1] = Part(green, alpha);
                pixels[to + 2] = Part(blue, alpha);
                pixels[to + 3] = (byte)((alpha + factor * factor / 2) / (factor * factor));
            }
        return new(width, height, pixels);

        static byte Part(int color, int alpha) => (byte)Math.Min(255, (color * 255 + alpha / 2) / alpha);
    }

    /// <summary>The size and the pixels, for <see cref="Read"/>.</summary>
    public byte[] Write() => [.. BitConverter.GetBytes(Width), .. BitConverter.GetBytes(Height), .. Pixels];

    public static Bitmap Read(byte[] written) => new(BitConverter.ToInt32(written), BitConverter.ToInt32(written, 4), written[8..]);

    /// <summary>The same picture at half the size.</summary>
    public Bitmap Half()
    {
        using var premultiplied = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var target = premultiplied.GetPixelSpan();
        for (var i = 0; i < Pixels.Length; i += 4)
        {
            var alpha = Pixels[i + 3];
            for (var part = 0; part < 3; part++)
                target[i + part] = (byte)((Pixels[i + part] * alpha + 127) / 255);
            target[i + 3] = alpha;
        }
        return From(premultiplied, 2);
    }

    /// <summary>
    /// Gives transparent pixels the colours of their nearest visible neighbours, so that no dark or light fringe appears
    /// when the picture is scaled.
    /// </summary>
    public void BleedColors()
    {
        var edge = new Queue<int>();
        var isFilled = new bool[Width * Height];
        for (var i = 0; i < isFilled.Length; i++)
            if (Pixels[i * 4 + 3] >= Faint)
            {
                isFilled[i] = true;
                edge.Enqueue(i);
            }
        while (edge.TryDequeue(out var from))
        {
            var (x, y) = (from % Width, from / Width);
            if (x > 0) Spread(from, from - 1);
            if (x < Width - 1) Spread(from, from + 1);
            if (y > 0) Spread(from, from - Width);
            if (y < Height - 1) Spread(from, from + Width);
        }

        void Spread(int from, int to)
        {
            if (isFilled[to])
                return;
            isFilled[to] = true;
            Pixels.AsSpan(from * 4, 3).CopyTo(Pixels.AsSpan(to * 4));
            edge.Enqueue(to);
        }
    }
}
