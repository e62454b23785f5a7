namespace Willowmend.Engine;

/// <summary>
/// Tweens and calls on one time line, which delays, repeats, eases, pauses and ends as one tween. It belongs to every
/// thing that its parts move, and is lost when the last of them is gone.
/// </summary>
public sealed class Sequence : Tween
{
    readonly record struct Step(Tween Tween, float Start);

    // Sorted by start; equal starts keep the order in which they were added.
    readonly List<Step> steps = [];
    float lastStart;
    float last = -1;

    public Sequence() : base(null, 0) => Ease(Engine.Ease.Linear);

    /// <summary>Adds a tween after all that is there.</summary>
    public Sequence Then(Tween tween) => At(Length, tween);

    /// <summary>Calls the action after all that is there.</summary>
    public Sequence Then(Action action) => At(Length, action);

    /// <summary>Adds a tween that begins together with the one added last.</summary>
    public Sequence With(Tween tween) => At(lastStart, tween);

    /// <summary>Lets time pass after all that is there.</summary>
    public Sequence ThenWait(float seconds)
    {
        Length += seconds;
        return this;
    }

    /// <summary>Adds a tween that begins at this second of the sequence.</summary>
    public Sequence At(float second, Tween tween)
    {
        tween.BecomePart();
        var index = steps.Count;
        while (index > 0 && steps[index - 1].Start > second)
            index--;
        steps.Insert(index, new(tween, second));
        lastStart = second;
        Length = Math.Max(Length, second + tween.FullLength);
        return this;
    }

    /// <summary>Calls the action whenever the sequence passes this second.</summary>
    public Sequence At(float second, Action action) => At(second, new Mark().WhenDone(action));

    protected override void Begin() { }

    protected override void Apply(float part) => MoveTo(Math.Clamp(part, 0, 1) * Length);

    protected override void PassTurn(bool isAtEnd, bool startsOver)
    {
        // What lies between the last frame and the turn still happens.
        if (isAtEnd)
            MoveTo(Length);
        if (startsOver || !isAtEnd)
            MoveTo(-1);
    }

    protected override void Ended()
    {
        foreach (var step in steps)
            step.Tween.EndPart();
    }

    internal override bool Moves(object thing)
    {
        foreach (var step in steps)
            if (step.Tween.Moves(thing))
                return true;
        return base.Moves(thing);
    }

    internal override bool IsLost
    {
        get
        {
            var hasLost = false;
            foreach (var step in steps)
            {
                if (step.Tween is Mark)
                    continue;
                if (!step.Tween.IsLost)
                    return base.IsLost;
                hasLost = true;
            }
            return hasLost || base.IsLost;
        }
    }

    void MoveTo(float time)
    {
        if (time >= last)
        {
            for (var i = 0; i < steps.Count && steps[i].Start <= time + Hair; i++)
                if (!steps[i].Tween.HasPassedEnd)
                    steps[i].Tween.SeekPart(Math.Max(0, time - steps[i].Start));
        }
        else
        {
            // Backwards the last part gives way first, so that the first one has the last word.
            for (var i = steps.Count - 1; i >= 0; i--)
                if (steps[i].Start <= last && time < steps[i].Start + steps[i].Tween.FullLength)
                    steps[i].Tween.SeekPart(time - steps[i].Start);
        }
        last = time;
    }

    /// <summary>A moment without length, for calls.</summary>
    sealed class Mark() : Tween(null, 0)
    {
        protected override void Begin() { }
        protected override void Apply(float part) { }
    }
}
