using System.Runtime.InteropServices;

namespace Willowmend.Desktop;

/// <summary>Has the C library of Linux give back what is freed. By itself it soon keeps blocks as large as pictures for later.</summary>
static partial class LinuxMemory
{
    const int MapFrom = -3, LargeBytes = 128 * 1024;

    public static void ReturnLargeBlocks()
    {
        try
        {
            if (OperatingSystem.IsLinux())
                _ = SetOption(MapFrom, LargeBytes);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Other C libraries give everything back anyway.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
