using System.Globalization;
using System.Runtime.InteropServices;

namespace Willowmend.Desktop;

/// <summary>What memory the program takes, and how Linux gets back what it no longer needs.</summary>
static partial class ProgramMemory
{
    const int MapFrom = -3, LargeBytes = 128 * 1024;
    const int KeepUpTo = -1, KeptBytes = 32 * 1024 * 1024;

    /// <summary>The memory that the program takes now. Read from its source, for .NET's own way takes 10 ms when it is new.</summary>
    public static long Taken => OperatingSystem.IsLinux() && File.ReadAllText("/proc/self/statm").Split(' ') is [_, var pages, ..]
        ? long.Parse(pages, CultureInfo.InvariantCulture) * Environment.SystemPageSize
        : Environment.WorkingSet;

    /// <summary>
    /// Has the C library give back large blocks that are freed. By itself it soon keeps blocks as large as pictures for later. The
    /// small ones it keeps: a driver without a card takes some megabytes of them for each frame, and to get them anew costs more than to draw.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        try
        {
            if (!OperatingSystem.IsLinux())
                return;
            _ = SetOption(MapFrom, LargeBytes);
            // Whoever sets the one has to set the other, which else stays as low as it is at the start.
            _ = SetOption(KeepUpTo, KeptBytes);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Other C libraries give everything back anyway.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
