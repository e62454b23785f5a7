namespace Willowmend.Engine;

/// <summary>What is kept with a runtime, each thing in a place that all runtimes have.</summary>
sealed class Belongings
{
    static int places;

    readonly Lock gate = new();
    volatile Belonging[] all = [];

    internal Belonging this[int place]
    {
        get
        {
            var now = all;
            return place < now.Length ? now[place] : Grow(place);
        }
    }

    internal static int NewPlace() => Interlocked.Increment(ref places) - 1;

    Belonging Grow(int place)
    {
        lock (gate)
        {
            if (place >= all.Length)
                all = [.. all, .. Enumerable.Range(0, Volatile.Read(ref places) - all.Length).Select(_ => new Belonging())];
            return all[place];
        }
    }

    /// <summary>A thing that is kept, and the lock under which it is made.</summary>
    internal sealed class Belonging
    {
        internal readonly Lock Gate = new();
        internal volatile object? Thing;
    }
}
