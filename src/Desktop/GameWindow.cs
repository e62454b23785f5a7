using Raylib_cs;
using Willowmend.Desktop.Drawing;

namespace Willowmend.Desktop;

/// <summary>The window: shows the stage, keeps the time and hands over what the player does.</summary>
sealed class GameWindow : IDisposable
{
    const int FramesPerSecond = 60;

    readonly StagePainter painter = new();

    public GameWindow(bool isHidden)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | (isHidden ? ConfigFlags.HiddenWindow : 0));
        Raylib.InitWindow((int)Layout.Width, (int)Layout.Height, "Willowmend");
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetTargetFPS(FramesPerSecond);
    }

    /// <summary>Runs frames until the player closes the window or the game quits.</summary>
    public void Run(Runtime runtime)
    {
        while (!runtime.IsQuitting)
        {
            if (Raylib.WindowShouldClose())
                runtime.Quit();
            runtime.Frame(Raylib.GetFrameTime());
            Draw(runtime.Stage);
            Raylib.EndDrawing();
        }
    }

    public void Dispose() => Raylib.CloseWindow();

    void Draw(Stage stage)
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(new(0x3E, 0x2A, 0x1C, 0xFF));
        painter.Draw(stage, LayoutArea());
    }

    /// <summary>The largest part of the window that has the layout's shape, in its middle.</summary>
    static Area LayoutArea()
    {
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var scale = Math.Min(width / Layout.Width, height / Layout.Height);
        var (usedWidth, usedHeight) = ((int)MathF.Round(Layout.Width * scale), (int)MathF.Round(Layout.Height * scale));
        return new((width - usedWidth) / 2, (height - usedHeight) / 2, usedWidth, usedHeight);
    }
}
