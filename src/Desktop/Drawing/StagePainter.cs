using System.Numerics;
using Raylib_cs;
using Color = Willowmend.Engine.Color;
using Material = Willowmend.Engine.Material;
using Texture = Willowmend.Engine.Texture;

namespace Willowmend.Desktop.Drawing;

/// <summary>Draws what the stage wrote into its lists.</summary>
/// <param name="keepsPictures">Off, everything is sent again in every frame and drawn as it comes, to see what that would cost.</param>
sealed class StagePainter(bool keepsPictures = true) : IPainter
{
    const string Plain = "Plain";
    const int Everything = 15;
    const int FrontFaces = 0;
    const int BackFaces = 1;

    // Textures keep their uppermost row first, frames on the card their lowest.
    static readonly Matrix4x4 upsideDown = Matrix4x4.CreateScale(1, -1, 1);

    readonly Dictionary<(string, QuadKind, bool), Effect?> effects = [];
    readonly QuadBuffer copied = new(1);
    readonly CardPicture plain = new(patience: 0);
    Effect? used;
    Material? usedMaterial;
    ClipShape? usedShape;

    /// <summary>Calls that the last frame made to the graphics card to draw something.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Draws a frame: first the cameras that draw to textures, then the others into a part of the window.</summary>
    public void Draw(Stage stage, Area area)
    {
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
        used = null;
        Use(null, QuadKind.Picture, Matrix4x4.Identity);
        Rlgl.EnableTexture(CardTexture.Of(from));
        copied.Fill([Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1)]);
        copied.Draw(0, 1);
        End();

        static Vertex Corner(float x, float y) => new() { Position = new(x, y, 0), Uv = new((x + 1) / 2, (y + 1) / 2), Color = Vector4.One };
    }

    /// <inheritdoc/>
    public byte[] Read(Texture texture)
    {
        using var turn = CardTurn.Take();
        return CardTexture.Read(texture);
    }

    static Area Whole(Texture texture) => new(0, 0, texture.Width, texture.Height);

    static void Begin(RenderTexture? target = null)
    {
        Rlgl.DrawRenderBatchActive();
        if (target != null)
            Rlgl.EnableFramebuffer(CardTexture.FrameOf(target));
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableScissorTest();
    }

    static void End()
    {
        Mask(null);
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    void DrawToTextures(Stage stage)
    {
        Leftovers.Sweep();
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
        var (from, to) = (camera.Viewport.Min * 2 - Vector2.One, camera.Viewport.Max * 2 - Vector2.One);
        var area = whole.Between(Turned(from, turn), Turned(to, turn));
        Rlgl.Viewport(area.X, area.Y, area.Width, area.Height);
        Scissor(area);
        var view = camera.ViewProjection * turn;
        var card = keepsPictures ? CardPicture.Of(picture) : plain.Take(picture);
        if (camera.Background != null || card.HasSolids)
            Clear(camera.Background);
        used = null;
        foreach (ref readonly var run in card.Runs)
        {
            Scissor(run.Clip is { } clip ? area.Between(Seen(clip.X, clip.Y, view), Seen(clip.Z, clip.W, view)) : area);
            var kind = run.Mesh != null ? QuadKind.Solid : run.Texture is { IsData: true } ? QuadKind.Letter : QuadKind.Picture;
            Use(run.Material, kind, view, picture, run.Shape);
            Rlgl.EnableTexture(run.Texture == null ? Rlgl.GetTextureIdDefault() : CardTexture.Of(run.Texture));
            if (run.Mesh == null)
                DrawQuads(run, card.Buffers);
            else
                DrawSolids(run, card.Places, isTurned: turn.M22 < 0);
        }
    }

    void DrawQuads(in DrawRun run, IReadOnlyList<QuadBuffer> buffers)
    {
        for (var (quad, end) = (run.First, run.First + run.Count); quad < end;)
        {
            var (buffer, first) = Math.DivRem(quad, QuadBuffer.Most);
            var count = Math.Min(end - quad, QuadBuffer.Most - first);
            buffers[buffer].Draw(first, count);
            quad += count;
            DrawCalls++;
        }
    }

    /// <summary>Only here does what is nearer hide what lies behind, and only the near half of each thing is drawn; of a rim the far one.</summary>
    void DrawSolids(in DrawRun run, ReadOnlySpan<MeshPlace> places, bool isTurned)
    {
        Rlgl.EnableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(run.IsRim == isTurned ? BackFaces : FrontFaces);
        CardMesh.Of(run.Mesh!).Draw(places.Slice(run.First, run.Count));
        DrawCalls++;
        Rlgl.SetCullFace(BackFaces);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
    }

    static Vector2 Turned(Vector2 point, in Matrix4x4 turn) => Vector2.Transform(point, turn);

    /// <summary>Where a point of the world is seen, from -1 to 1.</summary>
    static Vector2 Seen(float x, float y, in Matrix4x4 view)
    {
        var seen = Vector4.Transform(new Vector4(x, y, 0, 1), view);
        return new Vector2(seen.X, seen.Y) / seen.W;
    }

    static void Scissor(Area area) => Rlgl.Scissor(area.X, area.Y, area.Width, area.Height);

    /// <summary>Forgets what hides what, and paints everything in a colour if there is one.</summary>
    static void Clear(Color? background)
    {
        if (background is { } color)
            Rlgl.ClearColor(Part(color.R * color.A), Part(color.G * color.A), Part(color.B * color.A), Part(color.A));
        else
            Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);

        static byte Part(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
    }

    /// <summary>Makes ready to draw with a material, which costs nothing while the next run has the same.</summary>
    void Use(Material? material, QuadKind kind, in Matrix4x4 view, Picture? picture = null, ClipShape? shape = null)
    {
        var effect = (material == null ? null : Find(material.Shader, kind, shape != null)) ?? Find(Plain, kind, shape != null);
        if (effect == null
            || effect == used && material == usedMaterial && shape == usedShape)
            return;
        if (effect != used)
            effect.Use(view);
        (used, usedMaterial, usedShape) = (effect, material, shape);
        effect.Take(material);
        if (shape != null)
            effect.CutTo(shape.Value);
        Mask(material);
        if (kind == QuadKind.Solid)
            TakeLight(effect, picture!);
    }

    /// <summary>A material may leave some of red, green, blue and alpha as they are: 8, 4, 2 and 1 name those that it writes.</summary>
    static void Mask(Material? material)
    {
        var mask = Everything;
        if (material != null)
            foreach (ref readonly var value in material.Values)
                if (value.Name == "_ColorMask")
                    mask = (int)value.Parts[0].X;
        Rlgl.ColorMask((mask & 8) != 0, (mask & 4) != 0, (mask & 2) != 0, (mask & 1) != 0);
    }

    static void TakeLight(Effect effect, Picture picture)
    {
        var light = Runtime.Current.Stage.Light;
        effect.Set("towardsLight", new(-light?.Direction ?? default, 0));
        effect.Set("light", light?.Color.Vector ?? default);
        effect.Set("around", light?.Around.Vector ?? Vector4.One);
        effect.Set("towardsEye", new(-picture.Camera.Object.Forward, 0));
    }

    Effect? Find(string name, QuadKind kind, bool isCut)
    {
        if (!effects.TryGetValue((name, kind, isCut), out var effect))
            effects[(name, kind, isCut)] = effect = Effect.Load(name, kind, isCut);
        return effect;
    }
}
