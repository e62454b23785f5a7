using Raylib_cs;

namespace Willowmend.Desktop;

/// <summary>Tells why the game does not start: whoever started it by its icon sees no console.</summary>
static class StartErrorWindow
{
    const string Damaged = "Some files of Willowmend are missing or damaged.\n\nInstall it again. Your village is safe.";

    /// <summary>Shows a text of the game in a window of its own, until the player has read it.</summary>
    public static void Show(string key)
    {
        try
        {
            using var window = new GameWindow(isHidden: false);
            try
            {
                ShowNotice(window, key);
            }
            catch (Exception error) when (error is InvalidDataException or InvalidOperationException)
            {
                Log.Error($"The game's own windows cannot be shown. {error.Message}");
                ShowDamage(window);
            }
        }
        catch (NoScreenException)
        {
            // The console has to do.
        }
    }

    static void ShowNotice(GameWindow window, string key)
    {
        using var runtime = new Runtime { Shell = new DesktopShell() };
        window.AddContent(runtime);
        runtime.Device = Machine.Read(runtime.Device);
        runtime.Device.Network = NetworkState.None;
        Features.RegisterComponents();
        SampleGame.Begin();
        new SceneObject("Camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>().Background = Engine.Color.Parse("#8ED8F0");
        CommonUtils.OpenCommonConfirmWindow(new() { DescString = key, HasCloseButton = false, OKCallback = runtime.Quit });
        if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UINotice) == null)
            throw new InvalidDataException("The window for notices is missing.");
        window.Run(runtime);
    }

    /// <summary>Needs none of the game's files, and so has only the letters that the graphics library brings along.</summary>
    static void ShowDamage(GameWindow window)
    {
        const int FontSize = 20, Frames = 30;
        while (!Raylib.WindowShouldClose())
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(new(142, 216, 240, 255));
            Raylib.DrawText(Damaged, (Raylib.GetScreenWidth() - Raylib.MeasureText(Damaged, FontSize)) / 2, Raylib.GetScreenHeight() / 2 - FontSize, FontSize, new(74, 50, 40, 255));
            window.Present(Frames);
        }
    }
}
