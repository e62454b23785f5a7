namespace Willowmend.Desktop;

/// <summary>Has the game let go of what it can load again when the machine runs short of memory. That takes a moment, so it is seldom done.</summary>
sealed class MemoryWatch
{
    const double SecondsBetween = 60;

    int collections;
    bool isShort;
    double next;

    /// <summary>Looks at the machine's memory, whose state is new after each collection of garbage.</summary>
    public void Look(Runtime runtime)
    {
        if (GC.CollectionCount(0) == collections)
            return;
        collections = GC.CollectionCount(0);
        var memory = GC.GetGCMemoryInfo();
        Tell(runtime, memory.MemoryLoadBytes, memory.HighMemoryLoadThresholdBytes);
    }

    /// <param name="used">What all programs take together.</param>
    /// <param name="most">From where on memory is short.</param>
    public void Tell(Runtime runtime, long used, long most)
    {
        var wasShort = isShort;
        isShort = used >= most;
        if (wasShort || !isShort || Time.RealSeconds < next)
            return;
        next = Time.RealSeconds + SecondsBetween;
        Log.Info($"The machine runs short of memory: {used >> 20} MB are taken.");
        runtime.FreeMemory();
    }
}
