using System.ComponentModel;
using System.Diagnostics;
using Raylib_cs;

namespace Willowmend.Desktop;

/// <summary>The system's clipboard and browser.</summary>
sealed class DesktopShell : Shell
{
    public override string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    protected override void Open(Uri address)
    {
        try
        {
            // The system picks the browser; the address is one argument and never passes through a command line.
            var start = OperatingSystem.IsWindows()
                ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]);
            Process.Start(start)?.Dispose();
        }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException)
        {
            Log.Warning($"No browser opened {address}: {error.Message}");
        }
    }
}
