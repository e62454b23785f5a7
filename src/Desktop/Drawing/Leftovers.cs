using System.Collections.Concurrent;

namespace Willowmend.Desktop.Drawing;

/// <summary>
/// What is no longer used on the graphics card of a window. Any thread may leave it here; the drawing one frees it between two
/// frames. What is left when the window closes has gone with it.
/// </summary>
sealed class Leftovers
{
    readonly ConcurrentQueue<Action> all = new();

    /// <summary>Those of the window that opened last. Whoever puts something on the card remembers them: a later window has other things by the same numbers.</summary>
    public static Leftovers Current { get; set; } = new();

    public void Add(Action free) => all.Enqueue(free);

    public void Sweep()
    {
        while (all.TryDequeue(out var free))
            free();
    }
}
