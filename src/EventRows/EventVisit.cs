/// <summary>When an event comes to the village, and for how long.</summary>
public record EventVisit
{
    public required string Type { get; init; }
    public required DateTimeOffset From { get; init; }
    public required double Days { get; init; }

    /// <summary>Days after the end in which rewards can still be fetched.</summary>
    public double RewardDays { get; init; }

    /// <summary>Starts anew, with fresh progress, after so many days. 0 runs once.</summary>
    public double EveryDays { get; init; }

    /// <summary>Another event: a run that would meet one of its runs is left out.</summary>
    public string Unless { get; init; } = "";

    /// <summary>The start of the last run that has begun by then; before the first one, that one.</summary>
    public (double Run, DateTimeOffset Start) RunAt(DateTimeOffset moment)
    {
        var run = EveryDays == 0 ? 0 : Math.Max(0, Math.Floor((moment - From).TotalDays / EveryDays));
        return (run, From.AddDays(run * EveryDays));
    }

    /// <summary>What is announced of it at a moment; null if it is not there.</summary>
    /// <param name="name">Players keep progress by the id and see changes only under a new one, so each run of a repeated event has its own.</param>
    /// <param name="first">The event that <see cref="Unless"/> names.</param>
    public ResActivity? At(DateTimeOffset now, string name, EventVisit? first)
    {
        var (run, start) = RunAt(now);
        var end = start.AddDays(Days);
        var rewardEnd = end.AddDays(RewardDays);
        if (now < start || now >= rewardEnd || first?.Meets(start, end) == true)
            return null;
        return new()
        {
            ActivityId = EveryDays == 0 ? name : $"{name}-{run}",
            ActivityType = Type,
            StartTime = (ulong)start.ToUnixTimeMilliseconds(),
            EndTime = (ulong)end.ToUnixTimeMilliseconds(),
            RewardEndTime = (ulong)rewardEnd.ToUnixTimeMilliseconds(),
        };
    }

    bool Meets(DateTimeOffset start, DateTimeOffset end)
    {
        var last = RunAt(end.AddMilliseconds(-1)).Start;
        return last < end && last.AddDays(Days) > start;
    }
}
