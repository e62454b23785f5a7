using Raylib_cs;

namespace Willowmend.Desktop;

/// <summary>Tells the game what machine it runs on.</summary>
static class Machine
{
    const string IdKey = "device_id";

    /// <summary>Reads the facts; a new machine gets an id of its own, which stays with the player's data.</summary>
    public static DeviceFacts Read(Preferences preferences)
    {
        if (!preferences.Has(IdKey))
            preferences.Set(IdKey, Guid.NewGuid().ToString("N"));
        var monitor = Raylib.GetCurrentMonitor();
        var inches = Raylib.GetMonitorPhysicalWidth(monitor) / 25.4f;
        return new()
        {
            Id = preferences.GetText(IdKey),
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
