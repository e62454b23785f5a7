using System.Numerics;
using Raylib_cs;
using Color = Willowmend.Engine.Color;
using Material = Willowmend.Engine.Material;

namespace Willowmend.Desktop.Drawing;

/// <summary>Part of the window in its own pixels, from the lower left corner.</summary>
readonly record struct Area(int X, int Y, int Width, int Height);

/// <summary>Draws what the stage wrote into its lists.</summary>
sealed class StagePainter
{
    const string Plain = "Plain";

    readonly Dictionary<string, Effect?> effects = [];
    readonly List<QuadBuffer> buffers = [];
    int nextBuffer;

    /// <summary>Calls that the last frame made to the graphics card to draw something.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Draws to a texture instead of the window.</summary>
    public void Draw(Stage stage, RenderTexture target)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableFramebuffer(CardTexture.FrameOf(target));
        Draw(stage, new Area(0, 0, target.Width, target.Height), isUpsideDown: true);
        Rlgl.DisableFramebuffer();
    }

    public void Draw(Stage stage, Area area) => Draw(stage, area, isUpsideDown: false);

    void Draw(Stage stage, Area area, bool isUpsideDown)
    {
        CardTexture.Sweep();
        DrawCalls = 0;
        // Half of the buffers may still be read for the frame before.
        nextBuffer = nextBuffer > buffers.Count / 2 ? 0 : nextBuffer;
        Rlgl.DrawRenderBatchActive();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.Viewport(area.X, area.Y, area.Width, area.Height);
        Rlgl.EnableScissorTest();
        foreach (var picture in stage.Pictures)
            Draw(picture, area, isUpsideDown);
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    void Draw(Picture picture, Area area, bool isUpsideDown)
    {
        Rlgl.Scissor(area.X, area.Y, area.Width, area.Height);
        if (picture.Camera.Background is { } background)
            Clear(background);
        var view = picture.Camera.ViewProjection;
        // Textures keep their uppermost row first, frames on the card their lowest.
        if (isUpsideDown)
            view *= Matrix4x4.CreateScale(1, -1, 1);
        var list = picture.List;
        for (var first = 0; first < list.Quads; first += QuadBuffer.Capacity)
        {
            var count = Math.Min(QuadBuffer.Capacity, list.Quads - first);
            var buffer = NextBuffer();
            buffer.Fill(list.Vertices.Slice(first * 4, count * 4));
            foreach (var run in list.Runs)
            {
                var from = Math.Max(run.FirstQuad, first);
                var to = Math.Min(run.FirstQuad + run.Quads, first + count);
                if (from >= to)
                    continue;
                Cut(run.Clip, view, area);
                Use(run.Material, view);
                Rlgl.EnableTexture(run.Texture == null ? Rlgl.GetTextureIdDefault() : CardTexture.Of(run.Texture));
                buffer.Draw(from - first, to - from);
                DrawCalls++;
            }
        }
    }

    static void Clear(Color color)
    {
        Rlgl.ClearColor(Part(color.R), Part(color.G), Part(color.B), Part(color.A));
        Rlgl.ClearScreenBuffers();

        static byte Part(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
    }

    /// <summary>Lets only the part of the world through that lies inside the clip.</summary>
    static void Cut(Vector4? clip, in Matrix4x4 view, Area area)
    {
        if (clip is not { } box)
        {
            Rlgl.Scissor(area.X, area.Y, area.Width, area.Height);
            return;
        }
        var (from, to) = (Pixel(new(box.X, box.Y), view, area), Pixel(new(box.Z, box.W), view, area));
        var (min, max) = (Vector2.Min(from, to), Vector2.Max(from, to));
        var (left, bottom) = (Math.Max(area.X, (int)MathF.Round(min.X)), Math.Max(area.Y, (int)MathF.Round(min.Y)));
        var (right, top) = (Math.Min(area.X + area.Width, (int)MathF.Round(max.X)), Math.Min(area.Y + area.Height, (int)MathF.Round(max.Y)));
        Rlgl.Scissor(left, bottom, Math.Max(0, right - left), Math.Max(0, top - bottom));
    }

    static Vector2 Pixel(Vector2 point, in Matrix4x4 view, Area area)
    {
        var seen = Vector4.Transform(new Vector4(point, 0, 1), view);
        return new Vector2(area.X, area.Y) + (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2 * new Vector2(area.Width, area.Height);
    }

    void Use(Material? material, in Matrix4x4 view)
    {
        var effect = material == null ? null : Find(material.Shader);
        if ((effect ?? Find(Plain)) is not { } used)
            return;
        used.Use(view);
        if (effect != null)
            effect.Take(material!);
    }

    Effect? Find(string name)
    {
        if (!effects.TryGetValue(name, out var effect))
            effects[name] = effect = Effect.Load(name);
        return effect;
    }

    QuadBuffer NextBuffer()
    {
        if (nextBuffer == buffers.Count)
            buffers.Add(new());
        return buffers[nextBuffer++];
    }
}
