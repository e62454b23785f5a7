namespace Willowmend.Desktop.Drawing;

/// <summary>
/// Whose turn it is to use the graphics card. Drivers that draw on the processor break when two threads use it at the same
/// time, though each has a context of its own. Take the turn before anything else that is locked.
/// </summary>
static class CardTurn
{
    static readonly Lock turn = new();
    static int waiting;

    /// <summary>Waits for the turn and keeps it until the answer is disposed. A thread that has it may take it again.</summary>
    public static Lock.Scope Take() => turn.EnterScope();

    /// <summary>The same for a thread that works beside the window's.</summary>
    public static Lock.Scope TakeBeside()
    {
        Interlocked.Increment(ref waiting);
        var scope = turn.EnterScope();
        Interlocked.Decrement(ref waiting);
        return scope;
    }

    /// <summary>Lets a thread that waits beside the window's go first. On a slow machine frames leave no time between them.</summary>
    public static void Offer(double mostMilliseconds)
    {
        if (Volatile.Read(ref waiting) > 0)
            SpinWait.SpinUntil(static () => Volatile.Read(ref waiting) == 0, TimeSpan.FromMilliseconds(mostMilliseconds));
    }
}
