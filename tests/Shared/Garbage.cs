namespace Willowmend.Tests;

/// <summary>
/// Checks that work allocates nothing once it is warm. Code that is still compiled anew in the background may allocate
/// for a while, longer on a busy machine, so the work gets several tries.
/// </summary>
public static class Garbage
{
    const int Tries = 200;

    public static void IsNotMadeBy(Action work)
    {
        var least = long.MaxValue;
        for (var i = 0; i < Tries && least > 0; i++)
        {
            if (i > 0)
                Thread.Sleep(50);
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }
}
