using Raylib_cs;
using Texture = Willowmend.Engine.Texture;

namespace Willowmend.Desktop.Drawing;

/// <summary>A texture's part on the graphics card. Freed on the drawing thread after the texture was disposed or forgotten.</summary>
sealed unsafe class CardTexture : IDisposable
{
    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
    const int MuchUnused = 32 << 20;

    static int unused;

    int version;
    uint id;
    uint frame;

    CardTexture(uint id, uint frame, int version) => (this.id, this.frame, this.version) = (id, frame, version);

    ~CardTexture() => Free();

    /// <summary>The texture's number on the card, sent there now if it is new or has changed.</summary>
    public static uint Of(Texture texture)
    {
        if (texture.Card is not CardTexture { id: not 0 } card)
            card = Replace(texture, texture is RenderTexture ? Make(texture) : Send(texture));
        else if (card.version != texture.Version)
            card.Renew(texture);
        return card.id;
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
        var pixels = texture.Pixels ?? new byte[texture.Width * texture.Height * 4];
        fixed (byte* start = Prepare(texture, texture.KeepsPixels ? pixels.AsSpan().ToArray() : pixels))
        {
            var id = Rlgl.LoadTexture(start, texture.Width, texture.Height, Format, 1);
            Filter(id, texture);
            texture.Taken();
            if (!texture.KeepsPixels)
                LetGo(pixels.Length);
            return new(id, 0, texture.Version);
        }
    }

    /// <summary>
    /// Gives the room of pixels that only the card needs back to the system. It takes as long as sending one more texture;
    /// left to itself, it would come minutes later.
    /// </summary>
    static void LetGo(int bytes)
    {
        unused += bytes;
        if (unused < MuchUnused)
            return;
        unused = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    /// <summary>Sends the rows that changed.</summary>
    void Renew(Texture texture)
    {
        version = texture.Version;
        var (first, end) = texture.ChangedRows;
        if (texture.Pixels is not { } pixels || first == end)
            return;
        var row = texture.Width * 4;
        fixed (byte* start = Prepare(texture, pixels[(first * row)..(end * row)]))
            Rlgl.UpdateTexture(id, 0, first, texture.Width, end - first, Format, start);
        Filter(id, texture);
        texture.Taken();
    }

    static CardTexture Make(Texture texture)
    {
        var id = Rlgl.LoadTexture(null, texture.Width, texture.Height, Format, 1);
        Filter(id, texture);
        var frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(frame, Rlgl.LoadTextureDepth(texture.Width, texture.Height, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        return new(id, frame, texture.Version);
    }

    /// <summary>Smaller copies keep shrunken pictures calm; only pictures whose pixels we sent have them.</summary>
    static void Filter(uint id, Texture texture)
    {
        var hasCopies = texture is { IsSmooth: true, IsData: false } and not RenderTexture;
        if (hasCopies)
        {
            int levels;
            Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, Format, &levels);
        }
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, hasCopies ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : texture.IsSmooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, texture.IsSmooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    /// <summary>
    /// Makes pixels what shaders want: colours multiplied by alpha, so that clear pixels leave no dark rim when a picture is
    /// scaled; plain numbers stay as they are.
    /// </summary>
    static byte[] Prepare(Texture texture, byte[] pixels)
    {
        if (texture.IsData)
            return pixels;
        for (var i = 0; i < pixels.Length; i += 4)
        {
            int alpha = pixels[i + 3];
            if (alpha == 255)
                continue;
            pixels[i] = (byte)((pixels[i] * alpha + 127) / 255);
            pixels[i + 1] = (byte)((pixels[i + 1] * alpha + 127) / 255);
            pixels[i + 2] = (byte)((pixels[i + 2] * alpha + 127) / 255);
        }
        return pixels;
    }

    void Free()
    {
        var (texture, target) = (id, frame);
        (id, frame) = (0, 0);
        if (texture == 0)
            return;
        Leftovers.Add(() =>
        {
            if (target != 0)
                Rlgl.UnloadFramebuffer(target);
            Rlgl.UnloadTexture(texture);
        });
    }
}
