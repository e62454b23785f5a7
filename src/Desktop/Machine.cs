using Raylib_cs;

namespace Willowmend.Desktop;

/// <summary>Tells the game what machine it runs on.</summary>
static class Machine
{
    /// <summary>Adds to what the engine knows what only the system and its screen can tell.</summary>
    public static DeviceFacts Read(DeviceFacts known)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var inches = Raylib.GetMonitorPhysicalWidth(monitor) / 25.4f;
        return known with
        {
            Language = SystemLanguage.Read(),
            ScreenWidth = Raylib.GetMonitorWidth(monitor),
            ScreenHeight = Raylib.GetMonitorHeight(monitor),
            DotsPerInch = inches > 0 ? Raylib.GetMonitorWidth(monitor) / inches : 96,
#if DEBUG
            IsDebugBuild = true,
#endif
        };
    }
}
