using Raylib_cs;
using Texture = Willowmend.Engine.Texture;

namespace Willowmend.Desktop.Drawing;

/// <summary>A texture's part on the graphics card. Freed on the drawing thread after the texture was disposed or forgotten.</summary>
sealed unsafe class CardTexture : IDisposable
{
    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;

    static long all;

    /// <summary>The pixels until all of them are on the card; another thread may be making them ready.</summary>
    Lazy<CardPixels>? coming;
    int version = -1;
    uint id;
    uint frame;
    long pixels;

    ~CardTexture() => Free();

    /// <summary>The pixels of all textures that the card has now, with their smaller copies.</summary>
    public static long Pixels => Interlocked.Read(ref all);

    /// <summary>Begins to make a texture ready on another thread; whoever wants it sooner waits for that. False when the card has it.</summary>
    public static bool Prepare(Texture texture)
    {
        if (texture.Card != null || texture.IsData)
            return false;
        var coming = new Lazy<CardPixels>(() => CardPixels.Of(texture, HasCopies(texture)));
        texture.Card = new CardTexture { coming = coming };
        Task.Run(() => coming.Value);
        return true;
    }

    /// <summary>Sends a texture if it was made ready. False while it is not.</summary>
    public static bool SendAhead(Texture texture)
    {
        if (texture.IsDisposed || texture.Card is not CardTexture { coming: { } coming } card)
            return true;
        if (!coming.IsValueCreated)
            return false;
        card.Send(texture);
        return true;
    }

    /// <summary>The texture's number on the card, sent there now if it is new or has changed.</summary>
    public static uint Of(Texture texture)
    {
        if (texture.Card is not CardTexture card || card is { id: 0, coming: null })
        {
            texture.Card?.Dispose();
            texture.Card = card = Begin(texture);
        }
        if (card.coming != null)
            card.Send(texture);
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

    static CardTexture Begin(Texture texture)
    {
        if (texture is RenderTexture)
            return Make(texture);
        if (!texture.IsData)
            return new() { coming = new(() => CardPixels.Of(texture, HasCopies(texture))) };
        var card = new CardTexture();
        fixed (byte* start = texture.FillsUp ? null : texture.Pixels)
            card.Keep(Rlgl.LoadTexture(start, texture.Width, texture.Height, Format, 1), texture);
        if (texture.FillsUp)
            return card;
        card.version = texture.Version;
        texture.Taken();
        return card;
    }

    void Send(Texture texture)
    {
        using (var ready = coming!.Value)
            Keep(ready.Send(), texture);
        coming = null;
        version = texture.Version;
        texture.Taken();
    }

    /// <summary>Sends the rows that changed.</summary>
    void Renew(Texture texture)
    {
        version = texture.Version;
        var (first, end) = texture.ChangedRows;
        if (texture.Pixels is not { } known || first == end)
            return;
        var row = texture.Width * 4;
        var changed = known.AsSpan(first * row, (end - first) * row);
        if (!texture.IsData)
            CardPixels.Multiply(changed = changed.ToArray());
        fixed (byte* start = changed)
            Rlgl.UpdateTexture(id, 0, first, texture.Width, end - first, Format, start);
        int levels;
        if (HasCopies(texture))
            Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, Format, &levels);
        texture.Taken();
    }

    static CardTexture Make(Texture texture)
    {
        var card = new CardTexture { frame = Rlgl.LoadFramebuffer(), version = texture.Version };
        card.Keep(Rlgl.LoadTexture(null, texture.Width, texture.Height, Format, 1), texture);
        Rlgl.FramebufferAttach(card.frame, card.id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(card.frame, Rlgl.LoadTextureDepth(texture.Width, texture.Height, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        return card;
    }

    /// <summary>Takes over a texture that is on the card now.</summary>
    void Keep(uint made, Texture texture)
    {
        Filter(id = made, texture);
        pixels = texture.Width * texture.Height * (HasCopies(texture) ? 4L : 3) / 3;
        Interlocked.Add(ref all, pixels);
    }

    /// <summary>Smaller copies keep shrunken pictures calm; only pictures whose pixels we sent have them.</summary>
    static bool HasCopies(Texture texture) => texture is { IsSmooth: true, IsData: false } and not RenderTexture;

    static void Filter(uint id, Texture texture)
    {
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, HasCopies(texture) ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : texture.IsSmooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, texture.IsSmooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    void Free()
    {
        var (texture, target) = (id, frame);
        Interlocked.Add(ref all, -pixels);
        (id, frame, pixels) = (0, 0, 0);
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
