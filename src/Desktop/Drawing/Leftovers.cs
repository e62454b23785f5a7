using System.Collections.Concurrent;

namespace Willowmend.Desktop.Drawing;

/// <summary>What is no longer used on the graphics card. Any thread may leave it here; the drawing one frees it between two frames.</summary>
static class Leftovers
{
    static readonly ConcurrentQueue<Action> all = new();

    public static void Add(Action free) => all.Enqueue(free);

    public static void Sweep()
    {
        while (all.TryDequeue(out var free))
            free();
    }
}
