namespace Willowmend.Desktop;

/// <summary>Tells why the game does not start: whoever started it by its icon sees no console.</summary>
static class StartErrorWindow
{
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
}
