using System.Runtime.InteropServices;

namespace Willowmend.Desktop;

/// <summary>Knows whether a window can be opened. The graphics library does not survive a missing screen, so it is not let near one.</summary>
static partial class LinuxScreen
{
    public static bool IsMissing => OperatingSystem.IsLinux() && !IsSet("WAYLAND_DISPLAY") && !(IsSet("DISPLAY") && Answers());

    static bool IsSet(string variable) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));

    static bool Answers()
    {
        try
        {
            var screen = Open(null);
            return screen != 0 && Close(screen) == 0;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Open(string? name);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int Close(nint screen);
}
