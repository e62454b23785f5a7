using System.Runtime.CompilerServices;

namespace Willowmend.Engine;

/// <summary>
/// Something that runs for a while: a tween, a played clip, an animation of a skeleton. It ends once, by itself or cut
/// short. Routines and tasks may wait for it and go on either way.
/// </summary>
public abstract class Motion : Wait
{
    Action? done;
    List<Action>? waiters;

    /// <summary>True until the motion has ended, however it ended.</summary>
    public bool IsRunning { get; private set; } = true;

    /// <summary>True once the motion ran to its end; stays false for one that was cut short.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Lets a task wait; the answer is false if the motion was cut short.</summary>
    public new Awaiter GetAwaiter() => new(this);

    internal override bool IsOver(Clocks clocks, double since) => !IsRunning;

    internal override bool Announce(Action over)
    {
        if (IsRunning)
            (waiters ??= []).Add(over);
        else
            over();
        return true;
    }

    internal void AddDone(Action action)
    {
        if (IsComplete)
            Call(action);
        else if (IsRunning)
            done += action;
    }

    /// <summary>Ends the motion. Its callbacks only hear of it if it ran to its end; whoever waits goes on in any case.</summary>
    protected void End(bool complete, bool silently = false)
    {
        if (!IsRunning)
            return;
        (IsRunning, IsComplete) = (false, complete);
        Ended();
        if (complete && !silently)
            CallDone();
        if (waiters is not { } released)
            return;
        waiters = null;
        foreach (var waiter in released)
            Runtime.Current.Routines.Resume(waiter);
    }

    /// <summary>Runs when the motion has ended, before anybody hears of it.</summary>
    protected virtual void Ended() { }

    protected void CallDone()
    {
        if (done != null)
            Call(done);
    }

    protected void Call(Action action)
    {
        try { action(); }
        catch (Exception error) { Log.Error($"A callback of {this} failed", error); }
    }

    /// <summary>Lets a task wait for a motion.</summary>
    public readonly struct Awaiter(Motion motion) : INotifyCompletion
    {
        public bool IsCompleted => !motion.IsRunning;
        public bool GetResult() => motion.IsComplete;
        public void OnCompleted(Action continuation) => motion.Announce(continuation);
    }
}

/// <summary>Calls that keep a motion's own type, so that they can be chained.</summary>
public static class MotionCalls
{
    /// <summary>Calls the action when the motion has run to its end; at once if it has already, never if it is cut short.</summary>
    public static T WhenDone<T>(this T motion, Action action) where T : Motion
    {
        motion.AddDone(action);
        return motion;
    }
}
