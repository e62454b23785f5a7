namespace Willowmend.Engine;

/// <summary>Takes all routines of a runtime from wait to wait, in the order in which they began to wait.</summary>
public sealed class RoutineScheduler
{
    readonly record struct Waiting(Routine Routine, Wait Wait, double Since, int Frame);

    readonly Clocks clocks;
    readonly Queue<Action> resumed = new();
    List<Waiting> waiting = [];
    List<Waiting> next = [];
    List<Waiting> atFrameEnd = [];
    List<Waiting> frameEndNow = [];

    internal RoutineScheduler(Clocks clocks) => this.clocks = clocks;

    /// <summary>Hosts the waits of tasks; nothing stops it but the runtime's end.</summary>
    internal RoutineHost Tasks { get; } = new("tasks");

    internal void Begin(Routine routine)
    {
        var wait = routine.Step();
        if (wait == null)
            return;
        if (wait == Wait.FrameEnd)
            atFrameEnd.Add(new(routine, wait, 0, clocks.Frame));
        else if (!wait.Announce(routine.GoOn))
            next.Add(new(routine, wait, wait.Begin(clocks), clocks.Frame));
    }

    /// <summary>Runs the action in this frame's round of routines, or still in the one that is going on.</summary>
    internal void Resume(Action action) => resumed.Enqueue(action);

    internal void RunDue()
    {
        (waiting, next) = (next, waiting);
        foreach (var entry in waiting)
        {
            if (!entry.Routine.IsRunning)
                continue;
            if (clocks.Frame > entry.Frame && IsOver(entry))
                Begin(entry.Routine);
            else
                next.Add(entry);
        }
        waiting.Clear();
        RunResumed();
    }

    internal void RunFrameEnd()
    {
        (frameEndNow, atFrameEnd) = (atFrameEnd, frameEndNow);
        foreach (var entry in frameEndNow)
            if (entry.Routine.IsRunning)
                Begin(entry.Routine);
        frameEndNow.Clear();
        RunResumed();
    }

    bool IsOver(Waiting entry)
    {
        try
        {
            return entry.Wait.IsOver(clocks, entry.Since);
        }
        catch (Exception error)
        {
            Log.Error("A routine's condition failed; the routine goes on", error);
            return true;
        }
    }

    /// <summary>Runs whoever waited for something that has ended meanwhile.</summary>
    internal void RunResumed()
    {
        while (resumed.TryDequeue(out var action))
            try { action(); }
            catch (Exception error) { Log.Error("Whoever waited for a routine failed", error); }
    }
}
