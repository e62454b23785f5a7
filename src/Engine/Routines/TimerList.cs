namespace Willowmend.Engine;

/// <summary>A delayed or repeated call.</summary>
public sealed class TimerHandle
{
    internal TimerHandle() { }

    internal Component? Owner { get; init; }
    internal string? Name { get; init; }
    internal double Delay { get; init; }
    internal double? Period { get; init; }
    internal Action Action { get; init; } = null!;
    internal bool IsReal { get; init; }
    internal double Due { get; set; }

    /// <summary>True while a call is still to come.</summary>
    public bool IsRunning { get; internal set; }

    public void Cancel() => IsRunning = false;

    /// <summary>Begins anew with the first delay.</summary>
    public void Restart() => Runtime.Current.Timers.Begin(this);
}

/// <summary>Delayed and repeated calls. Those of a component run on while it is hidden and end with it.</summary>
public sealed class TimerList
{
    readonly Clocks clocks;
    readonly List<TimerHandle> timers = [];

    internal TimerList(Clocks clocks) => this.clocks = clocks;

    /// <summary>Calls the action after this many scaled seconds, whatever happens to the scene.</summary>
    public TimerHandle After(double seconds, Action action) => Add(null, null, seconds, null, action);

    /// <summary>Like <see cref="After"/>, on the real clock.</summary>
    public TimerHandle AfterReal(double seconds, Action action) => Add(null, null, seconds, null, action, isReal: true);

    /// <summary>Calls the action after a delay and then once a period, whatever happens to the scene.</summary>
    public TimerHandle Repeat(double delay, double period, Action action) => Add(null, null, delay, period, action);

    internal TimerHandle Add(Component? owner, string? name, double delay, double? period, Action action, bool isReal = false)
    {
        var timer = new TimerHandle { Owner = owner, Name = name, Delay = delay, Period = period, Action = action, IsReal = isReal };
        Begin(timer);
        return timer;
    }

    internal void Begin(TimerHandle timer)
    {
        timer.Due = Now(timer) + timer.Delay;
        if (timer.IsRunning)
            return;
        timer.IsRunning = true;
        if (!timers.Contains(timer))
            timers.Add(timer);
    }

    internal void Cancel(Component owner, string name)
    {
        foreach (var timer in timers)
            if (timer.Owner == owner && timer.Name == name)
                timer.Cancel();
    }

    internal void RunDue()
    {
        // Timers that begin now have their first turn in the next frame.
        for (int i = 0, count = timers.Count; i < count; i++)
        {
            var timer = timers[i];
            if (timer.Owner is { IsGone: true })
                timer.Cancel();
            if (timer.IsRunning && Now(timer) >= timer.Due - 1e-6)
                Run(timer);
        }
        timers.RemoveAll(static timer => !timer.IsRunning);
    }

    void Run(TimerHandle timer)
    {
        // The next call counts from when this one was due, but a long frame is not made up for by a burst.
        if (timer.Period is { } period)
            timer.Due = Math.Max(timer.Due + period, Now(timer));
        else
            timer.IsRunning = false;
        try { timer.Action(); }
        catch (Exception error) { Log.Error($"A timer of {timer.Owner?.ToString() ?? "the game"} failed", error); }
    }

    double Now(TimerHandle timer) => timer.IsReal ? clocks.RealSeconds : clocks.Seconds;
}
