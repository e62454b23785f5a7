using Raylib_cs;
using Texture = Willowmend.Engine.Texture;

namespace Willowmend.Desktop.Drawing;

/// <summary>A texture's part on the graphics card. Freed on the drawing thread after the texture was disposed or forgotten.</summary>
sealed unsafe class CardTexture : IDisposable
{
    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;

    static readonly Lock births = new();
    static long all;

    /// <summary>Held by the thread that makes the texture ready or sends it.</summary>
    readonly Lock gate = new();
    readonly Leftovers leftovers = Leftovers.Current;
    CardPixels? ready;
    int version = -1;
    uint id;
    uint frame;
    long pixels;
    bool isFreed;

    ~CardTexture() => Free();

    /// <summary>The pixels of all textures that the card has now, with their smaller copies.</summary>
    public static long Pixels => Interlocked.Read(ref all);

    /// <summary>
    /// Makes a texture ready on a thread that is not the window's, and sends it if that has a context. Whoever wants the
    /// texture meanwhile waits for it.
    /// </summary>
    public static void Prepare(Texture texture, SecondContext? context)
    {
        if (texture.IsData || texture is RenderTexture)
            return;
        var card = CardOf(texture);
        lock (card.gate)
        {
            if (card.id != 0)
                return;
            card.ready = CardPixels.Of(texture, HasCopies(texture));
        }
        if (context == null)
            return;
        using var turn = CardTurn.TakeBeside();
        lock (card.gate)
        {
            // The window may have been quicker.
            if (card.id != 0 || card.isFreed)
                return;
            card.Send(texture, context);
            context.Settle();
        }
    }

    /// <summary>The texture's number on the card, sent there now if it is new or has changed.</summary>
    public static uint Of(Texture texture)
    {
        var card = CardOf(texture);
        if (card.id == 0 || card.version != texture.Version)
            lock (card.gate)
                card.Update(texture);
        return card.id;
    }

    /// <summary>The number of the frame that draws to this texture.</summary>
    public static uint FrameOf(RenderTexture texture)
    {
        Of(texture);
        return CardOf(texture).frame;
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

    /// <summary>Any thread may ask first; a texture that was freed and is shown again gets a new one.</summary>
    static CardTexture CardOf(Texture texture)
    {
        if (texture.Card is CardTexture { isFreed: false } known)
            return known;
        lock (births)
        {
            if (texture.Card is not CardTexture { isFreed: false } card)
                texture.Card = card = new();
            return card;
        }
    }

    void Update(Texture texture)
    {
        if (id != 0)
            Renew(texture);
        else if (texture is RenderTexture drawn)
            Make(drawn);
        else if (texture.IsData)
            SendData(texture);
        else
            Send(texture, context: null);
    }

    void Send(Texture texture, SecondContext? context)
    {
        using (ready ??= CardPixels.Of(texture, HasCopies(texture)))
            Keep(ready.Send(context), texture);
        ready = null;
        version = texture.Version;
        texture.Taken();
    }

    void SendData(Texture texture)
    {
        fixed (byte* start = texture.FillsUp ? null : texture.Pixels)
            Keep(Rlgl.LoadTexture(start, texture.Width, texture.Height, Format, 1), texture);
        if (texture.FillsUp)
        {
            Renew(texture);
            return;
        }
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

    void Make(RenderTexture texture)
    {
        (frame, version) = (Rlgl.LoadFramebuffer(), texture.Version);
        var (width, height) = (texture.Width * texture.Fineness, texture.Height * texture.Fineness);
        Keep(Rlgl.LoadTexture(null, width, height, Format, 1), texture);
        Rlgl.FramebufferAttach(frame, id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(frame, Rlgl.LoadTextureDepth(width, height, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }

    /// <summary>Takes over a texture that is on the card now.</summary>
    void Keep(uint made, Texture texture)
    {
        Filter(id = made, texture);
        var fineness = texture is RenderTexture drawn ? drawn.Fineness : 1;
        pixels = texture.Width * fineness * texture.Height * fineness * (HasCopies(texture) ? 4L : 3) / 3;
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
        uint texture, target;
        lock (gate)
        {
            (texture, target) = (id, frame);
            Interlocked.Add(ref all, -pixels);
            id = 0;
            frame = 0;
            pixels = 0;
            isFreed = true;
            ready?.Dispose();
            ready = null;
        }
        if (texture == 0)
            return;
        leftovers.Add(() =>
        {
            if (target != 0)
                Rlgl.UnloadFramebuffer(target);
            Rlgl.UnloadTexture(texture);
        });
    }
}
