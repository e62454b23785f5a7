namespace Willowmend.Engine;

/// <summary>All running tweens, in the order in which they were started.</summary>
public sealed class TweenList
{
    readonly Clocks clocks;
    readonly List<Tween> tweens = [];

    internal TweenList(Clocks clocks) => this.clocks = clocks;

    /// <summary>How many run.</summary>
    public int Count => tweens.Count(static tween => tween is { IsRunning: true, IsPart: false });

    /// <summary>Takes every tween of the game to its end at once. Endless ones just stop.</summary>
    public void CompleteAll() => Each(null, static tween => tween.Complete());

    /// <summary>Lets every tween of the game stand still, or go on.</summary>
    public void PauseAll(bool paused = true) =>
        Each(null, paused ? static tween => tween.IsPaused = true : static tween => tween.IsPaused = false);

    internal void Add(Tween tween) => tweens.Add(tween);

    /// <summary>Does something to the tweens that move this thing, or to all; not to those that it starts by doing so.</summary>
    internal void Each(object? thing, Action<Tween> act)
    {
        for (int i = 0, count = tweens.Count; i < count; i++)
            if (tweens[i] is { IsRunning: true, IsPart: false } tween && (thing == null || tween.Moves(thing)))
                act(tween);
    }

    internal bool Any(object thing)
    {
        foreach (var tween in tweens)
            if (tween is { IsRunning: true, IsPart: false } && tween.Moves(thing))
                return true;
        return false;
    }

    internal void Advance()
    {
        // Tweens that callbacks start now begin to move in the next frame.
        for (int i = 0, count = tweens.Count; i < count; i++)
            if (tweens[i] is { IsRunning: true, IsPart: false } tween)
                tween.Advance(clocks);
        tweens.RemoveAll(static tween => !tween.IsRunning || tween.IsPart);
    }
}
