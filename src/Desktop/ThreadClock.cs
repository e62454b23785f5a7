using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Willowmend.Desktop;

/// <summary>
/// Tells how long this thread has worked. What other programs and threads do meanwhile does not count, but where the system
/// cannot tell them apart.
/// </summary>
static partial class ThreadClock
{
    const int OnLinux = 3;
    const int OnMac = 16;

    record struct Reading(nint Seconds, nint Nanoseconds);

    public static double Milliseconds
    {
        get
        {
            if (OperatingSystem.IsWindows() || Read(OperatingSystem.IsMacOS() ? OnMac : OnLinux, out var now) != 0)
                return Stopwatch.GetElapsedTime(0).TotalMilliseconds;
            return now.Seconds * 1e3 + now.Nanoseconds / 1e6;
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out Reading now);
}
