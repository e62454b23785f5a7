namespace Willowmend.Engine;

/// <summary>Something that a routine or a task can wait for.</summary>
public abstract class Wait
{
    /// <summary>Goes on in the next frame.</summary>
    public static Wait NextFrame { get; } = new ForFrames(1);

    /// <summary>
    /// Goes on after drawing. Asked for during a frame it means this frame's end; asked for there, the next one's.
    /// </summary>
    public static Wait FrameEnd { get; } = new ForFrameEnd();

    public static Wait Frames(int count) => new ForFrames(count);

    /// <summary>Scaled seconds; 0 still waits for the next frame.</summary>
    public static Wait Seconds(double seconds) => new ForSeconds(seconds, real: false);

    /// <summary>Seconds on the real clock, whatever the game's time does.</summary>
    public static Wait RealSeconds(double seconds) => new ForSeconds(seconds, real: true);

    /// <summary>Asks once a frame, from the next frame on.</summary>
    public static Wait Until(Func<bool> condition) => new ForCondition(condition);

    /// <summary>Begins something that calls back at its end, and goes on after that call.</summary>
    public static Wait ForCall(Action<Action> begin)
    {
        var isOver = false;
        begin(() => isOver = true);
        return Until(() => isOver);
    }

    public static Wait For(Routine routine) => new ForRoutine(routine);
    public static Wait For(Task task) => new ForCondition(() => task.IsCompleted);

    /// <summary>Lets a task wait: <c>await Wait.Seconds(2);</c></summary>
    public Routine.Awaiter GetAwaiter()
    {
        return Runtime.Current.Routines.Tasks.Start(Once()).GetAwaiter();

        System.Collections.IEnumerator Once() { yield return this; }
    }

    /// <summary>Calls the action as soon as the wait is over, if this kind can tell by itself; false if it must be asked each frame.</summary>
    internal virtual bool Announce(Action over) => false;

    /// <summary>Called when the wait begins; what it answers comes back in <see cref="IsOver"/>.</summary>
    internal virtual double Begin(Clocks clocks) => 0;

    /// <summary>Asked once in every later frame.</summary>
    internal abstract bool IsOver(Clocks clocks, double since);

    sealed class ForFrames(int count) : Wait
    {
        internal override double Begin(Clocks clocks) => clocks.Frame;
        internal override bool IsOver(Clocks clocks, double since) => clocks.Frame >= since + count;
    }

    sealed class ForFrameEnd : Wait
    {
        internal override bool IsOver(Clocks clocks, double since) => true;
    }

    sealed class ForSeconds(double seconds, bool real) : Wait
    {
        internal override double Begin(Clocks clocks) => Now(clocks);

        // A hair of tolerance, so that sixty frames of a sixtieth are one second.
        internal override bool IsOver(Clocks clocks, double since) => Now(clocks) - since >= seconds - 1e-6;

        double Now(Clocks clocks) => real ? clocks.RealSeconds : clocks.Seconds;
    }

    sealed class ForRoutine(Routine routine) : Wait
    {
        internal override bool IsOver(Clocks clocks, double since) => !routine.IsRunning;

        internal override bool Announce(Action over)
        {
            routine.WhenEnded(over);
            return true;
        }
    }

    sealed class ForCondition(Func<bool> condition) : Wait
    {
        internal override bool IsOver(Clocks clocks, double since) => condition();
    }
}
