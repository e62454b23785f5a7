namespace TMatch;

/// <summary>Tweens of one thing that run one after the other.</summary>
sealed class TweenQueue
{
    readonly Queue<(Func<Tween> Begin, Action? Finish)> waiting = new();
    Tween? running;

    /// <summary>Called whenever the last one has ended.</summary>
    public Action? RanEmpty { get; init; }

    /// <summary>Nothing runs or waits.</summary>
    public bool IsEmpty => waiting.Count == 0;

    public void Add(Func<Tween> begin, Action? finish)
    {
        waiting.Enqueue((begin, finish));
        Run();
    }

    /// <summary>Stops where it is; nobody is called.</summary>
    public void Clear()
    {
        waiting.Clear();
        running?.Kill();
        running = null;
    }

    void Run()
    {
        if (running != null)
            return;
        if (!waiting.TryPeek(out var next))
        {
            RanEmpty?.Invoke();
            return;
        }
        running = next.Begin();
        running.WhenDone(() =>
        {
            running = null;
            waiting.Dequeue();
            next.Finish?.Invoke();
            Run();
        });
    }
}
