using System.Collections.Concurrent;
using Raylib_cs;
using Texture = Willowmend.Engine.Texture;

namespace Willowmend.Desktop.Drawing;

/// <summary>A texture's part on the graphics card. Freed on the drawing thread after the texture was disposed or forgotten.</summary>
sealed unsafe class CardTexture : IDisposable
{
    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;

    static readonly ConcurrentQueue<(uint Texture, uint Frame)> unused = new();

    readonly int version;
    uint id;
    uint frame;

    CardTexture(uint id, uint frame, int version) => (this.id, this.frame, this.version) = (id, frame, version);

    ~CardTexture() => Free();

    /// <summary>The texture's number on the card, sent there now if it is new or has changed.</summary>
    public static uint Of(Texture texture)
    {
        if (texture.Card is CardTexture card && card.version == texture.Version)
            return card.id;
        return Replace(texture, texture is RenderTexture ? Make(texture) : Send(texture)).id;
    }

    /// <summary>The number of the frame that draws to this texture.</summary>
    public static uint FrameOf(RenderTexture texture)
    {
        Of(texture);
        return ((CardTexture)texture.Card!).frame;
    }

    /// <summary>The pixels as the texture would keep them: rows from top to bottom, colours not multiplied by alpha.</summary>
    public static byte[] Read(Texture texture)
    {
        var result = new byte[texture.Width * texture.Height * 4];
        var pixels = Rlgl.ReadTexturePixels(Of(texture), texture.Width, texture.Height, Format);
        new ReadOnlySpan<byte>(pixels, result.Length).CopyTo(result);
        Raylib.MemFree(pixels);
        for (var i = 0; i < result.Length; i += 4)
            if (result[i + 3] is > 0 and < 255 and var alpha)
                for (var part = i; part < i + 3; part++)
                    result[part] = (byte)Math.Min(255, (result[part] * 255 + alpha / 2) / alpha);
        return result;
    }

    /// <summary>Frees what is no longer used. Call it between two frames.</summary>
    public static void Sweep()
    {
        while (unused.TryDequeue(out var old))
        {
            if (old.Frame != 0)
                Rlgl.UnloadFramebuffer(old.Frame);
            Rlgl.UnloadTexture(old.Texture);
        }
    }

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    static CardTexture Replace(Texture texture, CardTexture card)
    {
        texture.Card?.Dispose();
        texture.Card = card;
        return card;
    }

    static CardTexture Send(Texture texture)
    {
        // A disposed texture that is still shown leaves an empty place.
        fixed (byte* start = texture.Pixels is { } pixels ? Multiplied(pixels) : new byte[texture.Width * texture.Height * 4])
        {
            var id = Rlgl.LoadTexture(start, texture.Width, texture.Height, Format, 1);
            if (texture.IsSmooth)
                Smooth(id, texture);
            Clamp(id);
            return new(id, 0, texture.Version);
        }
    }

    static CardTexture Make(Texture texture)
    {
        var id = Rlgl.LoadTexture(null, texture.Width, texture.Height, Format, 1);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Clamp(id);
        var frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(frame, Rlgl.LoadTextureDepth(texture.Width, texture.Height, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        return new(id, frame, texture.Version);
    }

    static void Smooth(uint id, Texture texture)
    {
        int levels;
        Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, Format, &levels);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
    }

    static void Clamp(uint id)
    {
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    /// <summary>The colours multiplied by alpha, so that clear pixels leave no dark rim when a picture is scaled.</summary>
    static byte[] Multiplied(byte[] pixels)
    {
        var result = new byte[pixels.Length];
        for (var i = 0; i < pixels.Length; i += 4)
        {
            int alpha = pixels[i + 3];
            result[i] = (byte)((pixels[i] * alpha + 127) / 255);
            result[i + 1] = (byte)((pixels[i + 1] * alpha + 127) / 255);
            result[i + 2] = (byte)((pixels[i + 2] * alpha + 127) / 255);
            result[i + 3] = (byte)alpha;
        }
        return result;
    }

    void Free()
    {
        if (id != 0)
            unused.Enqueue((id, frame));
        (id, frame) = (0, 0);
    }
}
