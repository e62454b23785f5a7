using System.ComponentModel;
using System.Diagnostics;
using Raylib_cs;

namespace Willowmend.Desktop;

/// <summary>The system's clipboard, browser and memory.</summary>
sealed class DesktopShell : Shell
{
    public override string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    public override void ClearMemory() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    protected override void Open(Uri address)
    {
        var loop = Runtime.Current.MainLoop;
        try
        {
            // The system picks the browser; the address is one argument and never passes through a command line.
            var start = OperatingSystem.IsWindows()
                ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]);
            // On Windows that may be the browser itself, which ends hours later, and as it likes.
            if (Process.Start(start) is not { } opener || OperatingSystem.IsWindows())
                return;
            opener.Exited += (_, _) =>
            {
                if (opener.ExitCode is not 0 and var answer)
                    loop.Post(_ => Fail(address, $"it ended with {answer}"), null);
                opener.Dispose();
            };
            opener.EnableRaisingEvents = true;
        }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException)
        {
            Fail(address, error.Message);
        }
    }

    void Fail(Uri address, string reason)
    {
        Log.Warning($"No browser opened {address}: {reason}");
        NotOpened.Call(address.AbsoluteUri);
    }
}
