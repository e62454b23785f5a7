using System.Diagnostics;
using ImGuiNET;
using Raylib_cs;
using Willowmend.Desktop.Drawing;

namespace Willowmend.Testers;

/// <summary>Draws ImGui's lists into the game's window, and tells it about mouse and keys.</summary>
sealed unsafe class Canvas : IDisposable
{
    const float FontSize = 20;

    static readonly (KeyboardKey Key, ImGuiKey Means)[] keys =
    [
        (KeyboardKey.Tab, ImGuiKey.Tab), (KeyboardKey.Enter, ImGuiKey.Enter), (KeyboardKey.KpEnter, ImGuiKey.KeypadEnter), (KeyboardKey.Escape, ImGuiKey.Escape),
        (KeyboardKey.Backspace, ImGuiKey.Backspace), (KeyboardKey.Delete, ImGuiKey.Delete), (KeyboardKey.Left, ImGuiKey.LeftArrow), (KeyboardKey.Right, ImGuiKey.RightArrow),
        (KeyboardKey.Up, ImGuiKey.UpArrow), (KeyboardKey.Down, ImGuiKey.DownArrow), (KeyboardKey.Home, ImGuiKey.Home), (KeyboardKey.End, ImGuiKey.End),
        (KeyboardKey.A, ImGuiKey.A), (KeyboardKey.C, ImGuiKey.C), (KeyboardKey.V, ImGuiKey.V), (KeyboardKey.X, ImGuiKey.X), (KeyboardKey.Z, ImGuiKey.Z),
    ];

    readonly Texture2D font;
    Vector2 mouse;
    long lastFrame = Stopwatch.GetTimestamp();
    bool wasDown;

    /// <param name="signs">Every sign that labels use. Others are not drawn, so that the font's picture stays small.</param>
    public Canvas(string signs)
    {
        ImGui.CreateContext();
        var io = ImGui.GetIO();
        io.NativePtr->IniFilename = null;
        io.BackendFlags |= ImGuiBackendFlags.RendererHasVtxOffset;
        font = LoadFont(io, signs);
        var style = ImGui.GetStyle();
        (style.WindowRounding, style.FrameRounding, style.ScrollbarSize) = (8, 4, 18);
        style.Colors[(int)ImGuiCol.WindowBg].W = 0.93f;
    }

    static Vector2 Size => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    /// <summary>Begins a frame of ImGui with what mouse and keys did since the last one.</summary>
    public void Begin()
    {
        var io = ImGui.GetIO();
        io.DisplaySize = Size;
        var now = Stopwatch.GetTimestamp();
        io.DeltaTime = Math.Max((float)Stopwatch.GetElapsedTime(lastFrame, now).TotalSeconds, 0.0001f);
        lastFrame = now;
        ReportMouse(io);
        ReportKeys(io);
        ImGui.NewFrame();
    }

    /// <summary>Draws what was put together since <see cref="Begin"/>.</summary>
    public void End()
    {
        ImGui.Render();
        using var turn = CardTurn.Take();
        Rlgl.DrawRenderBatchActive();
        Rlgl.Viewport(0, 0, (int)Size.X, (int)Size.Y);
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.PushMatrix();
        Rlgl.LoadIdentity();
        Rlgl.Ortho(0, Size.X, Size.Y, 0, -1, 1);
        Rlgl.MatrixMode(MatrixMode.ModelView);
        Rlgl.PushMatrix();
        Rlgl.LoadIdentity();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableScissorTest();
        var data = ImGui.GetDrawData();
        for (var i = 0; i < data.CmdListsCount; i++)
            Draw(data.CmdListsRange[i]);
        Rlgl.SetTexture(0);
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableScissorTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.PopMatrix();
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.PopMatrix();
        Rlgl.MatrixMode(MatrixMode.ModelView);
    }

    public void Dispose()
    {
        Raylib.UnloadTexture(font);
        ImGui.DestroyContext();
    }

    static void Draw(ImDrawListPtr list)
    {
        for (var i = 0; i < list.CmdBuffer.Size; i++)
        {
            var command = list.CmdBuffer[i];
            var (left, top, right, bottom) = (command.ClipRect.X, command.ClipRect.Y, command.ClipRect.Z, command.ClipRect.W);
            if (right <= left || bottom <= top)
                continue;
            Rlgl.DrawRenderBatchActive();
            Rlgl.Scissor((int)left, (int)(Size.Y - bottom), (int)(right - left), (int)(bottom - top));
            var texture = (uint)command.TextureId;
            Open(texture);
            for (var corner = 0; corner < command.ElemCount; corner += 3)
            {
                if (Rlgl.CheckRenderBatchLimit(3))
                {
                    Rlgl.End();
                    Open(texture);
                }
                for (var of = 0; of < 3; of++)
                    Put(list.VtxBuffer[(int)command.VtxOffset + list.IdxBuffer[(int)command.IdxOffset + corner + of]]);
            }
            Rlgl.End();
        }
    }

    static void Open(uint texture)
    {
        Rlgl.Begin(DrawMode.Triangles);
        Rlgl.SetTexture(texture);
    }

    static void Put(ImDrawVertPtr corner)
    {
        var color = corner.col;
        Rlgl.Color4ub((byte)color, (byte)(color >> 8), (byte)(color >> 16), (byte)(color >> 24));
        Rlgl.TexCoord2f(corner.uv.X, corner.uv.Y);
        Rlgl.Vertex2f(corner.pos.X, corner.pos.Y);
    }

    void ReportMouse(ImGuiIOPtr io)
    {
        var now = Raylib.GetMousePosition() / Desktop.GameWindow.Size * Size;
        if (now != mouse)
            io.AddMousePosEvent(now.X, now.Y);
        mouse = now;
        var isDown = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (isDown != wasDown)
            io.AddMouseButtonEvent(0, isDown);
        wasDown = isDown;
        if (Raylib.GetMouseWheelMoveV() is var wheel && wheel != Vector2.Zero)
            io.AddMouseWheelEvent(wheel.X, wheel.Y);
    }

    /// <summary>While no field takes keys, all of them are up. The enter key that ended one would else still be down in the next, and end that, too.</summary>
    static void ReportKeys(ImGuiIOPtr io)
    {
        var isTyping = io.WantCaptureKeyboard;
        for (var sign = isTyping ? Raylib.GetCharPressed() : 0; sign != 0; sign = Raylib.GetCharPressed())
            io.AddInputCharacter((uint)sign);
        io.AddKeyEvent(ImGuiKey.ImGuiMod_Ctrl, IsDown(KeyboardKey.LeftControl) || IsDown(KeyboardKey.RightControl));
        io.AddKeyEvent(ImGuiKey.ImGuiMod_Shift, IsDown(KeyboardKey.LeftShift) || IsDown(KeyboardKey.RightShift));
        foreach (var (key, means) in keys)
            io.AddKeyEvent(means, IsDown(key));

        bool IsDown(KeyboardKey key) => isTyping && Raylib.IsKeyDown(key);
    }

    static Texture2D LoadFont(ImGuiIOPtr io, string signs)
    {
        var builder = new ImFontGlyphRangesBuilderPtr(ImGuiNative.ImFontGlyphRangesBuilder_ImFontGlyphRangesBuilder());
        builder.AddRanges(io.Fonts.GetGlyphRangesDefault());
        builder.AddText(signs);
        builder.BuildRanges(out var ranges);
        io.Fonts.AddFontFromFileTTF(Path.Combine(AppContext.BaseDirectory, "console.ttf"), FontSize, null, ranges.Data);
        io.Fonts.GetTexDataAsRGBA32(out byte* pixels, out var width, out var height);
        var texture = Raylib.LoadTextureFromImage(new() { Data = pixels, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
        io.Fonts.SetTexID((nint)texture.Id);
        io.Fonts.ClearTexData();
        builder.Destroy();
        return texture;
    }
}
