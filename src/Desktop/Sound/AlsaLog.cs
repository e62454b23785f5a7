using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Willowmend.Desktop.Sound;

/// <summary>Linux's sound library prints a page of errors when a computer has no sound device. That is no error to us.</summary>
static unsafe partial class AlsaLog
{
    public static void Silence()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try { SetHandler(&Ignore); }
        catch (DllNotFoundException) { }
    }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }
}
