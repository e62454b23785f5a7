using System.Runtime.InteropServices;
using Raylib_cs;
using Texture = Willowmend.Engine.Texture;

namespace Willowmend.Desktop.Drawing;

/// <summary>
/// A picture as the graphics card wants it: colours multiplied by alpha, so that clear pixels leave no dark rim when it is
/// scaled. Any thread may make it.
/// </summary>
sealed unsafe class CardPixels : IDisposable
{
    readonly int width;
    readonly int height;
    byte* pixels;
    int sentRows;

    CardPixels(int width, int height)
    {
        (this.width, this.height) = (width, height);
        pixels = (byte*)NativeMemory.Alloc((nuint)width * (nuint)height * 4);
    }

    ~CardPixels() => Free();

    public bool IsSent => sentRows == height;

    Span<byte> All => new(pixels, width * height * 4);

    public static CardPixels Of(Texture texture)
    {
        var made = new CardPixels(texture.Width, texture.Height);
        try { made.Read(texture); }
        catch (Exception error) when (error is InvalidDataException or AggregateException)
        {
            Log.Error($"The texture \"{texture.Name}\" is damaged and stays clear", error);
            made.All.Clear();
        }
        return made;
    }

    /// <summary>Sends the next rows to a texture on the card, about so many pixels.</summary>
    public void Send(uint to, int most = int.MaxValue)
    {
        var rows = Math.Clamp(most / width, 1, height - sentRows);
        Rlgl.UpdateTexture(to, 0, sentRows, width, rows, PixelFormat.UncompressedR8G8B8A8, pixels + (nint)sentRows * width * 4);
        sentRows += rows;
    }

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

    void Free()
    {
        NativeMemory.Free(pixels);
        pixels = null;
    }
}
