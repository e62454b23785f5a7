using System.Collections;

namespace Willowmend.Engine;

/// <summary>Routines that can be stopped together. Components have one each; the game keeps others that outlive windows.</summary>
public sealed class RoutineHost(string name)
{
    readonly List<Routine> running = [];

    /// <summary>Starts a routine; its first step runs inside this call.</summary>
    public Routine Start(IEnumerator steps)
    {
        var routine = new Routine(this, steps);
        running.Add(routine);
        Runtime.Current.Routines.Begin(routine);
        return routine;
    }

    /// <summary>Stops all routines of this host. One that calls this finishes its current step.</summary>
    public void StopAll()
    {
        while (running.Count > 0)
        {
            var routine = running[^1];
            running.RemoveAt(running.Count - 1);
            routine.Stop();
        }
    }

    public override string ToString() => name;

    internal void Forget(Routine routine) => running.Remove(routine);
}
