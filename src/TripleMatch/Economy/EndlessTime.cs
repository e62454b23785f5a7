namespace TMatch;

/// <summary>Times in which something is endless, kept as their ends: Unix seconds on the device's clock.</summary>
static class EndlessTime
{
    /// <summary>Milliseconds until an end; 0 when it is over.</summary>
    public static long LeftUntil(long end) => Math.Max(0, end * 1000 - CommonUtils.GetTimeStamp());

    /// <summary>The end after some more milliseconds, which count from now if it is over.</summary>
    public static long Prolong(long end, long milliseconds) => (Math.Max(end * 1000, CommonUtils.GetTimeStamp()) + milliseconds) / 1000;
}
