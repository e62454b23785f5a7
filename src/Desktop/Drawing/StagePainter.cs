/*
 * Draws the pictures of a stage, and copies or reads textures, through Rlgl instead of raylib's
 * own batch. What is drawn lies between Begin, which binds a framebuffer and sets the state, and
 * End, which gives raylib its usual state back. For a stage, cameras with a target go first, each
 * in a Begin and End of its own, and the rest follow in one pair for the screen. The private Draw
 * paints one picture, its solids and its runs of quads, inside such a pair.
 */
using System.Numerics;
using Raylib_cs;
using Color = Willowmend.Engine.Color;
using Texture = Willowmend.Engine.Texture;

namespace Willowmend.Desktop.Drawing;

/// <summary>Draws what the stage wrote into its lists.</summary>
/// <param name="keepsPictures">Off, everything is sent again in every frame and drawn as it comes, to see what that would cost.</param>
sealed class StagePainter(bool keepsPictures = true) : IPainter
{
    // Textures keep their uppermost row first, frames on the card their lowest.
    static readonly Matrix4x4 upsideDown = Matrix4x4.CreateScale(1, -1, 1);

    readonly Brush brush = new();
    readonly QuadBuffer copied = new(1);
    readonly CardPicture plain = new(patience: 0);
    /// <summary>
    /// The framebuffer that Begin bound, 0 for the window, kept so that Draw can bind it again.
    /// </summary>
    uint frame;

    /// <summary>Calls that the last frame made to the graphics card to draw something.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>How long the last frame took before it was shown. Who is slow gets coarser pictures of what moves.</summary>
    public double FrameMilliseconds { get; set; }

    /// <summary>Draws a frame: first the cameras that draw to textures, then the others into a part of the window.</summary>
    public void Draw(Stage stage, Area area)
    {
        // DrawToTextures takes the turn again for each picture while this one is held, so Take
        // must allow nesting.
        using var turn = CardTurn.Take();
        DrawCalls = 0;
        DrawToTextures(stage);
        Begin();
        DrawToScreen(stage, area, Matrix4x4.Identity);
        End();
    }

    /// <summary>Draws a frame to a texture in place of the window.</summary>
    public void Draw(Stage stage, RenderTexture screen)
    {
        using var turn = CardTurn.Take();
        DrawToTextures(stage);
        Begin(screen);
        DrawToScreen(stage, Whole(screen), upsideDown);
        End();
    }

    /// <inheritdoc/>
    public void Draw(Picture picture)
    {
        using var turn = CardTurn.Take();
        var target = picture.Camera.Target!;
        Begin(target);
        Draw(picture, Whole(target), upsideDown);
        End();
        picture.Camera.Drawn.Call();
    }

    /// <inheritdoc/>
    public void Copy(Texture from, RenderTexture to)
    {
        using var turn = CardTurn.Take();
        Begin(to);
        var area = Whole(to);
        Rlgl.Viewport(area.X, area.Y, area.Width, area.Height);
        Scissor(area);
        Clear(Color.Clear);
        brush.Begin(Matrix4x4.Identity);
        brush.Use(null, QuadKind.Picture);
        Rlgl.EnableTexture(CardTexture.Of(from));
        // With the identity matrix these corners fill the viewport. Uv goes from (0, 0) at (-1,
        // -1) to (1, 1) at (1, 1), so the rows keep their order.
        copied.Fill([Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1)]);
        copied.Draw(0, 1);
        End();

        static Vertex Corner(float x, float y) => new() { Position = new(x, y, 0), Uv = new((x + 1) / 2, (y + 1) / 2), Color = Vector4.One };
    }

    /// <inheritdoc/>
    public byte[] Read(Texture texture)
    {
        using var turn = CardTurn.Take();
        // A finer texture has more pixels than Width and Height say, so it is first drawn into one
        // made without a fineness, and that one is read.
        if (texture is not RenderTexture { Fineness: > 1 })
            return CardTexture.Read(texture);
        using var plain = new RenderTexture(texture.Name, texture.Width, texture.Height);
        Copy(texture, plain);
        return CardTexture.Read(plain);
    }

    static Area Whole(RenderTexture texture) => new(0, 0, texture.Width * texture.Fineness, texture.Height * texture.Fineness);

    void Begin(RenderTexture? target = null)
    {
        // What raylib has queued must go out first, or it would be drawn later with the
        // framebuffer and state set below.
        Rlgl.DrawRenderBatchActive();
        frame = target == null ? 0 : CardTexture.FrameOf(target);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableScissorTest();
    }

    static void End()
    {
        Brush.Mask(null);
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    void DrawToTextures(Stage stage)
    {
        Leftovers.Current.Sweep();
        for (var i = 0; i < stage.Pictures.Count; i++)
            if (stage.Pictures[i].Camera.Target != null)
                Draw(stage.Pictures[i]);
    }

    void DrawToScreen(Stage stage, Area area, in Matrix4x4 turn)
    {
        for (var i = 0; i < stage.Pictures.Count; i++)
            if (stage.Pictures[i].Camera.Target == null)
                Draw(stage.Pictures[i], area, turn);
    }

    void Draw(Picture picture, Area whole, in Matrix4x4 turn)
    {
        var camera = picture.Camera;
        // Viewport runs from 0 to 1 and is brought to -1 to 1: 0.25 becomes -0.5, which upsideDown
        // makes 0.5. That flip swaps the lower and upper corner, so Between must take them in
        // either order.
        var (from, to) = (camera.Viewport.Min * 2 - Vector2.One, camera.Viewport.Max * 2 - Vector2.One);
        var area = whole.Between(Turned(from, turn), Turned(to, turn));
        var view = camera.ViewProjection * turn;
        var card = keepsPictures ? CardPicture.Of(picture) : plain.Take(picture);
        var solids = card.HasSolids ? card.Solids : null;
        if (solids != null)
        {
            // This comes before the viewport, the scissor and the clearing, because the update may
            // leave another framebuffer bound; the one from Begin is bound again right after.
            solids.Update(picture, card, area, view, isTurned: turn.M22 < 0, brush, anew: !keepsPictures, FrameMilliseconds);
            DrawCalls += solids.DrawCalls;
            Rlgl.EnableFramebuffer(frame);
        }
        Rlgl.Viewport(area.X, area.Y, area.Width, area.Height);
        Scissor(area);
        if (camera.Background is { } background)
            Clear(background);
        brush.Begin(view);
        foreach (ref readonly var run in card.Runs)
        {
            if (run.Mesh != null)
            {
                // The first mesh run shows all solids at once, and the null makes later mesh runs
                // skip this. Show is handed the brush, so it begins again before more quads.
                solids?.Show(brush);
                solids = null;
                brush.Begin(view);
                continue;
            }
            Scissor(run.Clip is { } clip ? area.Between(Seen(clip.X, clip.Y, view), Seen(clip.Z, clip.W, view)) : area);
            brush.Use(run.Material, run.Texture is { IsData: true } ? QuadKind.Letter : QuadKind.Picture, run.Shape);
            Rlgl.EnableTexture(run.Texture == null ? Rlgl.GetTextureIdDefault() : CardTexture.Of(run.Texture));
            DrawQuads(run, card.Buffers);
        }
    }

    void DrawQuads(in DrawRun run, IReadOnlyList<QuadBuffer> buffers)
    {
        // A run may cross buffers, and each piece costs a call. If Most were 100, First 90 and
        // Count 120 would draw 10 quads from buffer 0, 100 from buffer 1 and 10 from buffer 2.
        for (var (quad, end) = (run.First, run.First + run.Count); quad < end;)
        {
            var (buffer, first) = Math.DivRem(quad, QuadBuffer.Most);
            var count = Math.Min(end - quad, QuadBuffer.Most - first);
            buffers[buffer].Draw(first, count);
            quad += count;
            DrawCalls++;
        }
    }

    static Vector2 Turned(Vector2 point, in Matrix4x4 turn) => Vector2.Transform(point, turn);

    /// <summary>Where a point of the world is seen, from -1 to 1.</summary>
    static Vector2 Seen(float x, float y, in Matrix4x4 view)
    {
        // Takes the point at z = 0; dividing by W makes this hold for perspective as well.
        var seen = Vector4.Transform(new Vector4(x, y, 0, 1), view);
        return new Vector2(seen.X, seen.Y) / seen.W;
    }

    static void Scissor(Area area) => Rlgl.Scissor(area.X, area.Y, area.Width, area.Height);

    /// <summary>Paints everything in a colour.</summary>
    static void Clear(Color color)
    {
        // Multiplied by alpha to match the premultiplied blending of Begin. Part rounds to the
        // nearest step, so 0.5 gives 128, and clamps brighter values such as 1.35 to 255.
        Rlgl.ClearColor(Part(color.R * color.A), Part(color.G * color.A), Part(color.B * color.A), Part(color.A));
        Rlgl.ClearScreenBuffers();

        static byte Part(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
    }
}
