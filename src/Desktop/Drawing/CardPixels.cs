using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Texture = Willowmend.Engine.Texture;

namespace Willowmend.Desktop.Drawing;

/// <summary>
/// A picture as the graphics card wants it: colours multiplied by alpha, so that clear pixels leave no dark rim when it is
/// scaled, and behind it the smaller copies that keep it calm when it is shrunken. Any thread may make it.
/// </summary>
sealed unsafe class CardPixels : IDisposable
{
    readonly int width;
    readonly int height;
    readonly int copies;
    byte* pixels;

    CardPixels(int width, int height, bool hasCopies)
    {
        (this.width, this.height) = (width, height);
        copies = hasCopies ? BitOperations.Log2((uint)Math.Max(width, height)) : 0;
        nint size = 0;
        for (var level = 0; level <= copies; level++)
            size += SizeAt(level);
        pixels = (byte*)NativeMemory.Alloc((nuint)size);
    }

    ~CardPixels() => Free();

    Span<byte> All => new(pixels, SizeAt(0));

    public static CardPixels Of(Texture texture, bool hasCopies)
    {
        var made = new CardPixels(texture.Width, texture.Height, hasCopies);
        while (!made.TryRead(texture))
            if (!texture.TakeSpare())
            {
                made.All.Clear();
                break;
            }
        made.Shrink();
        return made;
    }

    /// <summary>Makes a texture of it on the card and answers its number.</summary>
    /// <param name="context">That of the calling thread; null on the window's.</param>
    public uint Send(SecondContext? context) =>
        context?.Load(pixels, width, height, copies + 1) ?? Rlgl.LoadTexture(pixels, width, height, PixelFormat.UncompressedR8G8B8A8, copies + 1);

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    /// <summary>Multiplies colours by their alpha.</summary>
    public static void Multiply(Span<byte> pixels)
    {
        for (var i = 0; i < pixels.Length; i += 4)
        {
            int alpha = pixels[i + 3];
            if (alpha == 255)
                continue;
            pixels[i] = (byte)((pixels[i] * alpha + 127) / 255);
            pixels[i + 1] = (byte)((pixels[i + 1] * alpha + 127) / 255);
            pixels[i + 2] = (byte)((pixels[i + 2] * alpha + 127) / 255);
        }
    }

    bool TryRead(Texture texture)
    {
        try
        {
            Read(texture);
            return true;
        }
        catch (Exception error) when (error is InvalidDataException or AggregateException)
        {
            Log.Error($"The texture \"{texture.Name}\" is damaged", error);
            return false;
        }
    }

    void Read(Texture texture)
    {
        if (texture.Packed is { } packed)
            Parallel.For(0, packed.Strips, strip =>
            {
                var (row, rows) = PackedPixels.RowsOf(strip, height);
                var part = new Span<byte>(pixels + (nint)row * width * 4, rows * width * 4);
                packed.Unpack(strip, part);
                Multiply(part);
            });
        else if (texture.Pixels is { } known)
        {
            known.CopyTo(All);
            Multiply(All);
        }
        else
            // One that was disposed and is still shown leaves an empty place.
            All.Clear();
    }

    /// <summary>Makes each copy from the one before it, a pixel from four.</summary>
    void Shrink()
    {
        var from = (uint*)pixels;
        for (var level = 1; level <= copies; level++)
        {
            var to = from + SizeAt(level - 1) / 4;
            Halve(from, WidthAt(level - 1), HeightAt(level - 1), to, WidthAt(level), HeightAt(level));
            from = to;
        }
    }

    static void Halve(uint* from, int width, int height, uint* to, int newWidth, int newHeight)
    {
        const uint EverySecond = 0x00FF00FF, Half = 0x00020002;
        for (var y = 0; y < newHeight; y++)
        {
            var upper = from + (nint)First(y, newHeight, height) * width;
            var lower = height > 1 ? upper + width : upper;
            for (var x = 0; x < newWidth; x++)
            {
                var left = First(x, newWidth, width);
                var right = width > 1 ? left + 1 : left;
                var (a, b, c, d) = (upper[left], upper[right], lower[left], lower[right]);
                var even = (a & EverySecond) + (b & EverySecond) + (c & EverySecond) + (d & EverySecond) + Half;
                var odd = (a >> 8 & EverySecond) + (b >> 8 & EverySecond) + (c >> 8 & EverySecond) + (d >> 8 & EverySecond) + Half;
                *to++ = even >> 2 & EverySecond | (odd >> 2 & EverySecond) << 8;
            }
        }

        // The first of the two that lie nearest, for a side may have an odd one.
        static int First(int index, int count, int before) => Math.Max(0, ((2 * index + 1) * before + count) / (2 * count) - 1);
    }

    int WidthAt(int level) => Math.Max(1, width >> level);
    int HeightAt(int level) => Math.Max(1, height >> level);
    int SizeAt(int level) => WidthAt(level) * HeightAt(level) * 4;

    void Free()
    {
        NativeMemory.Free(pixels);
        pixels = null;
    }
}
