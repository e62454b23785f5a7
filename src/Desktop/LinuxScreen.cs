using System.Runtime.InteropServices;

namespace Willowmend.Desktop;

/// <summary>
/// Finds out whether a window can be opened: the graphics library does not survive a missing screen. Keep it until the window
/// is open, for some screens start anew when nobody is left on them.
/// </summary>
sealed partial class LinuxScreen : IDisposable
{
    readonly nint connection;

    public LinuxScreen()
    {
        if (!OperatingSystem.IsLinux() || IsSet("WAYLAND_DISPLAY"))
            return;
        try { connection = IsSet("DISPLAY") ? Open(null) : 0; }
        catch (DllNotFoundException) { }
        IsMissing = connection == 0;
    }

    public bool IsMissing { get; }

    public void Dispose()
    {
        if (connection != 0)
            _ = Close(connection);
    }

    static bool IsSet(string variable) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Open(string? name);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int Close(nint screen);
}
