using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Willowmend.Desktop.Sound;

/// <summary>What Linux's sound libraries have to know before they open a device.</summary>
static unsafe partial class LinuxSound
{
    /// <summary>
    /// How much the device holds. It asks for a third of that by itself, and crackles whenever the computer is busy; with much more, a
    /// tap would be heard late.
    /// </summary>
    const string Milliseconds = "60";

    public static void Prepare()
    {
        if (!OperatingSystem.IsLinux())
            return;
        // What the player has set himself stays. The libraries do not see variables that .NET sets.
        SetVariable("PULSE_LATENCY_MSEC", Milliseconds, replaces: 0);
        // One prints a page of errors when a computer has no sound device. That is no error to us.
        try { SetHandler(&Ignore); }
        catch (DllNotFoundException) { }
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replaces);

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }
}
