namespace Willowmend.Engine;

/// <summary>
/// Brings a value to another one over time. It begins from the value that it finds, ends silently with the thing that it
/// moves, and runs on while that thing is hidden. What it does is settled by chained calls right after its start.
/// </summary>
public abstract class Tween : Motion
{
    const int Endless = -1;

    /// <summary>Sums of frame times miss round numbers by less than this; sixty frames of a sixtieth are one second.</summary>
    protected const double Hair = 1e-5;

    Ease ease;
    float delay;
    int rounds = 1;
    bool isSwinging;
    bool isReal;
    Action? eachStep;
    double now;
    int round;
    bool hasBegun;

    protected Tween(object? target, float seconds)
    {
        (Target, Length) = (target, Math.Max(0, seconds));
        Runtime.Current.Tweens.Add(this);
    }

    /// <summary>Seconds of one round, without the delay.</summary>
    public float Length { get; protected set; }

    /// <summary>A paused tween stands still and goes on from there.</summary>
    public bool IsPaused { get; set; }

    /// <summary>The frame that the tween was started in counts as its moment 0.</summary>
    internal int StartFrame { get; } = Time.Frame;

    /// <summary>True for a part of a sequence, which moves it.</summary>
    internal bool IsPart { get; private set; }

    /// <summary>True while the sequence stands behind the end of this part.</summary>
    internal bool HasPassedEnd { get; private set; }

    /// <summary>Seconds until the end, delay and all rounds included; endless ones count as one round.</summary>
    internal float FullLength => delay + Length * Math.Max(1, rounds);

    protected object? Target { get; private set; }

    public Tween Ease(Ease curve)
    {
        ease = curve;
        return this;
    }

    /// <summary>Waits before it begins; the value to start from is read after the wait.</summary>
    public Tween Delay(float seconds)
    {
        delay = Math.Max(0, seconds);
        return this;
    }

    /// <summary>Runs this many rounds, each from the start value.</summary>
    public Tween Repeat(int times)
    {
        (rounds, isSwinging) = (Math.Max(1, times), false);
        return this;
    }

    /// <summary>Begins anew from the start value until it is killed.</summary>
    public Tween Loop()
    {
        (rounds, isSwinging) = (Endless, false);
        return this;
    }

    /// <summary>Goes there and back, one way a round; without a number it swings until it is killed.</summary>
    public Tween Swing(int times = Endless)
    {
        (rounds, isSwinging) = (times < 1 ? Endless : times, true);
        return this;
    }

    /// <summary>Follows the unscaled time, whatever the game's time does.</summary>
    public Tween Unscaled()
    {
        isReal = true;
        return this;
    }

    /// <summary>Ends with this thing too, and is found when its tweens are killed. For tweens that move a mere number.</summary>
    public Tween Of(object thing)
    {
        Target = thing;
        return this;
    }

    /// <summary>Calls the action after each change of the value.</summary>
    public Tween EachStep(Action action)
    {
        eachStep += action;
        return this;
    }

    /// <summary>Stops where it is. Its callbacks stay silent; whoever waits goes on.</summary>
    public void Kill() => End(complete: false);

    /// <summary>Jumps to the end and calls back. An endless one just stops where it is.</summary>
    public void Complete()
    {
        if (!IsRunning)
            return;
        if (rounds != Endless)
            Seek(FullLength);
        End(complete: rounds != Endless);
    }

    public override string ToString() => Target == null ? "a tween" : $"a tween of {Target}";

    /// <summary>Called once, after the delay: the moment to read where the value starts.</summary>
    protected abstract void Begin();

    /// <summary>Sets the value; 0 is the start, 1 the end, and some eases go beyond on their way.</summary>
    protected abstract void Apply(float part);

    /// <summary>Called between two rounds: where the old one ended, and whether the new one starts over from the start.</summary>
    protected virtual void PassTurn(bool isAtEnd, bool startsOver) { }

    /// <summary>True if this tween moves that very thing, or a part of it does.</summary>
    internal virtual bool Moves(object thing) => ReferenceEquals(Target, thing);

    /// <summary>True once the thing that it moves is destroyed.</summary>
    internal virtual bool IsLost => Target switch
    {
        SceneObject thing => thing.IsGone,
        Component thing => thing.IsGone,
        _ => false,
    };

    internal void Advance(Clocks clocks)
    {
        if (IsLost)
        {
            Kill();
            return;
        }
        if (IsPaused)
            return;
        if (clocks.Frame > StartFrame)
            now += isReal ? clocks.UnscaledDelta : clocks.Delta;
        if (rounds != Endless && now >= FullLength - Hair)
            Complete();
        else
            Seek(now);
    }

    /// <summary>Makes this a part of a sequence, which moves it from now on.</summary>
    internal void BecomePart()
    {
        IsPart = true;
        if (rounds == Endless)
            rounds = 1;
    }

    /// <summary>Puts a part where it belongs at a time after its start, and calls back whenever its end is passed. A negative time is before the start.</summary>
    internal void SeekPart(double time)
    {
        if (!IsRunning || IsLost)
            return;
        Seek(Math.Clamp(time, 0, FullLength));
        var isPast = time >= 0 && time >= FullLength - Hair;
        if (isPast && !HasPassedEnd)
            CallDone();
        HasPassedEnd = isPast;
    }

    /// <summary>Ends a part with its sequence. Its callbacks have heard of its end when it was passed.</summary>
    internal void EndPart() => End(HasPassedEnd, silently: true);

    /// <summary>
    /// Brings the value to where it belongs at a time. If that fails the tween runs on, so that its callbacks are not lost;
    /// one without an end stops, or it would fail for ever.
    /// </summary>
    void Seek(double time)
    {
        try
        {
            Show(time);
        }
        catch (Exception error)
        {
            Log.Error($"A step of {this} failed", error);
            if (rounds == Endless)
                Kill();
        }
    }

    void Show(double time)
    {
        if (!hasBegun)
        {
            if (time < delay - Hair)
                return;
            hasBegun = true;
            Begin();
        }
        var (newRound, part) = RoundAt(Math.Max(0, time - delay));
        if (newRound != round)
            PassTurn(isAtEnd: !isSwinging || round % 2 == 0, startsOver: !isSwinging);
        round = newRound;
        var isWayBack = isSwinging && newRound % 2 == 1;
        Apply(ease.At(isWayBack ? 1 - part : part));
        if (eachStep != null)
            Call(eachStep);
    }

    (int Round, float Part) RoundAt(double passed)
    {
        if (Length <= 0)
            return (0, 1);
        var whole = (int)((passed + Hair) / Length);
        return rounds != Endless && whole >= rounds ? (rounds - 1, 1) : (whole, (float)Math.Max(0, passed / Length - whole));
    }
}
