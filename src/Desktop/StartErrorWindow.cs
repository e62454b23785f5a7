using System.Runtime.InteropServices;
using Raylib_cs;
using Color = Willowmend.Engine.Color;

namespace Willowmend.Desktop;

/// <summary>Tells why the game does not start: whoever started it by its icon sees no console.</summary>
static partial class StartErrorWindow
{
    static readonly string[] damaged = ["Some files of Willowmend", "are missing or damaged.", "", "Install it again.", "Your village is safe."];

    /// <summary>Shows a text of the game in a window of its own, until the player has read it.</summary>
    public static void Show(string key)
    {
        try
        {
            using var window = new GameWindow(isHidden: false);
            using var runtime = new Runtime { Shell = new DesktopShell() };
            window.AddContent(runtime);
            runtime.Device = Machine.Read(runtime.Device);
            runtime.Device.Network = NetworkState.None;
            Features.RegisterComponents();
            SampleGame.Begin();
            new SceneObject("Camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>().Background = Color.Parse("#8ED8F0");
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = key, HasCloseButton = false, OKCallback = runtime.Quit });
            window.Run(runtime);
        }
        catch (NoScreenException)
        {
            // The console has to do.
        }
    }

    /// <summary>Says that the program's own files are damaged. It needs none of them, and so has only the letters that the graphics library brings along.</summary>
    public static void ShowDamage()
    {
        const int Letters = 30, Line = 45, Frames = 30;
        try
        {
            using var window = new GameWindow(isHidden: false);
            while (!Raylib.WindowShouldClose())
            {
                Raylib.BeginDrawing();
                Raylib.ClearBackground(Raylib_cs.Color.DarkGreen);
                for (var i = 0; i < damaged.Length; i++)
                    Raylib.DrawText(damaged[i], (Raylib.GetScreenWidth() - Raylib.MeasureText(damaged[i], Letters)) / 2, (Raylib.GetScreenHeight() - damaged.Length * Line) / 2 + i * Line, Letters, Raylib_cs.Color.White);
                window.Present(Frames);
            }
        }
        catch (NoScreenException)
        {
            // The console has to do.
        }
    }

    /// <summary>Says that there is no OpenGL to open a window with, in one that the system draws. Where it brings none along, the console has to do.</summary>
    public static void ShowNoScreen()
    {
        const uint WithStopSign = 0x10;
        if (OperatingSystem.IsWindows())
            _ = ShowMessage(0, "Willowmend needs OpenGL 3.3, which your graphics driver does not know.\n\nInstall the newest driver for your graphics card, then start Willowmend again.", "Willowmend", WithStopSign);
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessage(nint owner, string text, string title, uint kind);
}
