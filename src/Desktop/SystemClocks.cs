using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Willowmend.Desktop;

/// <summary>Clocks of the system that nobody can set, and the zone of the one that he can.</summary>
static partial class SystemClocks
{
    const int ThreadOnLinux = 3, PassedOnLinux = 7;
    const int ThreadOnMac = 16, PassedOnMac = 6;

    record struct Reading(nint Seconds, nint Nanoseconds);

    /// <summary>
    /// How long this thread has worked. What other programs and threads do meanwhile does not count, but where the system cannot tell
    /// them apart.
    /// </summary>
    public static double ThreadMilliseconds => Read(ThreadOnLinux, ThreadOnMac) * 1e3;

    /// <summary>Seconds since some moment. Those for which the machine slept count, unlike on a stopwatch.</summary>
    public static double PassedSeconds => Read(PassedOnLinux, PassedOnMac);

    /// <summary>The system's zone as it is now. Without being told, the runtime remembers the one that it found first.</summary>
    public static TimeZoneInfo Zone
    {
        get
        {
            TimeZoneInfo.ClearCachedData();
            return TimeZoneInfo.Local;
        }
    }

    /// <summary>On Windows the one clock that there is counts on while the machine sleeps.</summary>
    static double Read(int onLinux, int onMac) =>
        OperatingSystem.IsWindows() || Read(OperatingSystem.IsMacOS() ? onMac : onLinux, out var now) != 0
            ? Stopwatch.GetElapsedTime(0).TotalSeconds
            : now.Seconds + now.Nanoseconds / 1e9;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out Reading now);
}
