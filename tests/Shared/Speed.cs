using System.Diagnostics;

namespace Willowmend.Tests;

/// <summary>
/// Holds code to its usual time. Tests run beside one another and on slow machines, so the best of many runs may take
/// several times as long; work of the wrong order takes far longer still.
/// </summary>
public static class Speed
{
    const int MostTries = 200;
    const int Patience = 5;

    public static void Within(double milliseconds, Action action)
    {
        var (best, limit) = (double.MaxValue, milliseconds * Patience);
        for (var i = 0; i < MostTries && best > limit; i++)
        {
            var start = Stopwatch.GetTimestamp();
            action();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        Assert.True(best <= limit, $"took {best:0.###} ms at best, usually {milliseconds} at most");
    }
}
