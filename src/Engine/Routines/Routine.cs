using System.Collections;
using System.Runtime.CompilerServices;

namespace Willowmend.Engine;

/// <summary>
/// Steps that run over several frames. Each <c>yield return</c> says what to wait for: null for the next frame, a
/// <see cref="Wait"/>, another routine, nested steps or a task. Whoever waits for a routine goes on when it ends, fails or
/// is stopped, and at once if it has ended already.
/// </summary>
public sealed class Routine
{
    readonly RoutineHost? host;
    readonly Stack<IEnumerator> steps = new();
    List<Action>? waiters;
    Action? goOn;
    bool isStepping;
    bool isStopped;

    internal Routine(RoutineHost? host, IEnumerator? first)
    {
        this.host = host;
        if (first != null)
            steps.Push(first);
    }

    /// <summary>A routine that has ended.</summary>
    public static Routine Ended { get; } = new(null, null);

    public bool IsRunning => steps.Count > 0;

    /// <summary>Ends the routine. A step that is running finishes first; the remaining ones are lost.</summary>
    public void Stop()
    {
        isStopped = true;
        if (!isStepping)
            End();
    }

    /// <summary>Calls the action once the routine has ended; at once if it has.</summary>
    public void WhenEnded(Action action)
    {
        if (IsRunning)
            (waiters ??= []).Add(action);
        else
            action();
    }

    public Awaiter GetAwaiter() => new(this);

    /// <summary>Takes the routine from its wait to the next one, unless it was stopped meanwhile.</summary>
    internal Action GoOn => goOn ??= () =>
    {
        if (IsRunning)
            Runtime.Current.Routines.Begin(this);
    };

    /// <summary>Runs until the steps ask to wait; answers for what, or null at the end.</summary>
    internal Wait? Step()
    {
        isStepping = true;
        try
        {
            while (!isStopped && steps.Count > 0)
            {
                var now = steps.Peek();
                if (!now.MoveNext())
                {
                    (steps.Pop() as IDisposable)?.Dispose();
                    continue;
                }
                if (isStopped)
                    break;
                if (now.Current is IEnumerator nested)
                    steps.Push(nested);
                else if (WaitFor(now.Current) is { } wait)
                    return wait;
            }
        }
        catch (Exception error)
        {
            Log.Error($"A routine of {host} failed", error);
        }
        finally
        {
            isStepping = false;
        }
        End();
        return null;
    }

    Wait? WaitFor(object? asked)
    {
        switch (asked)
        {
            case null:
                return Wait.NextFrame;
            case Motion { IsRunning: false }:
                return null;
            case Wait wait:
                return wait;
            case Routine other:
                return other.IsRunning ? Wait.For(other) : null;
            case Task task:
                return task.IsCompleted ? null : Wait.For(task);
            default:
                Log.Error($"A routine of {host} cannot wait for a {asked.GetType().Name}; it goes on in the next frame.");
                return Wait.NextFrame;
        }
    }

    void End()
    {
        while (steps.TryPop(out var open))
            try { (open as IDisposable)?.Dispose(); }
            catch (Exception error) { Log.Error($"A routine of {host} failed while it was stopped", error); }
        host?.Forget(this);
        if (waiters is not { } ended)
            return;
        waiters = null;
        foreach (var waiter in ended)
            Runtime.Current.Routines.Resume(waiter);
    }

    /// <summary>Lets a task wait for a routine.</summary>
    public readonly struct Awaiter(Routine routine) : INotifyCompletion
    {
        public bool IsCompleted => !routine.IsRunning;
        public void GetResult() { }
        public void OnCompleted(Action continuation) => routine.WhenEnded(continuation);
    }
}
