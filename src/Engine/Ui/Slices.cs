using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Cuts sprites into quads.</summary>
static class Slices
{
    /// <summary>Adds a sprite stretched over a box, in nine slices if it has a border, as far as it lies between two corners.</summary>
    internal static void Add(Shape shape, Box box, Sprite? sprite, Vector2 from, Vector2 to)
    {
        Span<float> x = stackalloc float[4], y = stackalloc float[4], u = stackalloc float[4], v = stackalloc float[4];
        var pixels = PixelsOf(sprite, out var texture);
        var border = sprite?.Border ?? default;
        var perUnit = sprite is { Size: { X: > 0, Y: > 0 } size } ? pixels.Size / size : Vector2.One;
        var shrink = MathF.Min(
            Shrink(box.Size.X, border.Left + border.Right, sprite?.Size.X ?? 0), Shrink(box.Size.Y, border.Bottom + border.Top, sprite?.Size.Y ?? 0));
        Cut(x, box.Min.X, box.Size.X, border.Left * shrink, border.Right * shrink);
        Cut(y, box.Min.Y, box.Size.Y, border.Bottom * shrink, border.Top * shrink);
        Cut(u, pixels.Min.X, pixels.Size.X, border.Left * perUnit.X, border.Right * perUnit.X);
        Cut(v, pixels.Max.Y, -pixels.Size.Y, border.Bottom * perUnit.Y, border.Top * perUnit.Y);
        Trim(x, u, from.X, to.X);
        Trim(y, v, from.Y, to.Y);
        var scale = texture == null ? Vector2.One : new Vector2(1f / texture.Width, 1f / texture.Height);
        shape.Expect(Parts(x) * Parts(y));
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (x[column] < x[column + 1] && y[row] < y[row + 1])
                    shape.AddQuad(
                        new(x[column], y[row]), new(x[column + 1], y[row + 1]),
                        new Vector2(u[column], v[row]) * scale, new Vector2(u[column + 1], v[row + 1]) * scale, texture);
    }

    /// <summary>Adds a part of a sprite like the slices of a cake, from the top on. A negative part goes against the clock.</summary>
    internal static void AddFan(Shape shape, Box box, Sprite? sprite, float part)
    {
        // Directions of the middles and corners of the edges, clockwise from the top, half an edge apart.
        ReadOnlySpan<Vector2> round = [new(0, 1), new(1, 1), new(1, 0), new(1, -1), new(0, -1), new(-1, -1), new(-1, 0), new(-1, 1), new(0, 1)];
        var pixels = PixelsOf(sprite, out var texture);
        var scale = texture == null ? Vector2.One : new Vector2(1f / texture.Width, 1f / texture.Height);
        var mirror = part < 0 ? -1 : 1;
        var left = MathF.Abs(part) * 8;
        for (var i = 0; i < 8 && left > 0; i += 2, left -= 2)
        {
            var first = Vector2.Lerp(round[i], round[i + 1], MathF.Min(left, 1));
            var last = left <= 1 ? first : Vector2.Lerp(round[i + 1], round[i + 2], MathF.Min(left - 1, 1));
            var corners = shape.Add(1, texture);
            corners[0] = At(Vector2.Zero);
            corners[1] = At(round[i]);
            corners[2] = At(first);
            corners[3] = At(last);
        }

        Vertex At(Vector2 direction)
        {
            direction.X *= mirror;
            var place = box.Centre + direction * box.Size / 2;
            var pixel = pixels.Centre + direction * pixels.Size / 2 * new Vector2(1, -1);
            return new() { Position = new(place, 0), Uv = pixel * scale, Color = Vector4.One };
        }
    }

    static Box PixelsOf(Sprite? sprite, out Texture? texture)
    {
        texture = sprite?.Texture;
        return sprite?.Pixels ?? new(Vector2.Zero, Vector2.One);
    }

    /// <summary>
    /// What borders keep of their size in a box too small for them: so much that something of the middle is left, or
    /// shades that run over the whole sprite would break off.
    /// </summary>
    static float Shrink(float room, float borders, float length)
    {
        var needed = borders + Math.Clamp(length - borders, 0, borders / 4);
        return room < needed ? room / needed : 1;
    }

    /// <summary>How many of the three slices are not empty.</summary>
    static int Parts(ReadOnlySpan<float> lines) => (lines[0] < lines[1] ? 1 : 0) + (lines[1] < lines[2] ? 1 : 0) + (lines[2] < lines[3] ? 1 : 0);

    /// <summary>The four lines of three slices.</summary>
    static void Cut(Span<float> lines, float start, float length, float first, float last)
    {
        var sign = length < 0 ? -1 : 1;
        lines[0] = start;
        lines[1] = start + first * sign;
        lines[2] = start + length - last * sign;
        lines[3] = start + length;
    }

    /// <summary>Moves the lines in between two limits, and those of the texture by the same parts.</summary>
    static void Trim(Span<float> lines, Span<float> pixels, float from, float to)
    {
        Span<float> old = stackalloc float[4], oldPixels = stackalloc float[4];
        lines.CopyTo(old);
        pixels.CopyTo(oldPixels);
        for (var i = 0; i < 4; i++)
        {
            if (lines[i] >= from && lines[i] <= to)
                continue;
            lines[i] = Math.Clamp(lines[i], from, to);
            var slice = 0;
            while (slice < 2 && lines[i] > old[slice + 1])
                slice++;
            var length = old[slice + 1] - old[slice];
            pixels[i] = length <= 0 ? oldPixels[slice] : oldPixels[slice] + (oldPixels[slice + 1] - oldPixels[slice]) * (lines[i] - old[slice]) / length;
        }
    }
}
