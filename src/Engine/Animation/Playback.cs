namespace Willowmend.Engine;

/// <summary>Whoever plays clips hears here what they call and when they come to their end.</summary>
interface IClipOwner
{
    /// <summary>False once something else plays in its place.</summary>
    bool Plays(Playback playback);

    void Called(Playback playback, string function);

    /// <summary>The clip has come to its end, also one that begins anew.</summary>
    void CameToEnd(Playback playback);
}

/// <summary>
/// One playing of a clip. Whoever waits for it goes on when the clip has been played once, also if it loops, and at once
/// where there is nothing to play. Another clip in its place, or switching the player off, cuts it short. It can be read
/// long after.
/// </summary>
public sealed class Playback : Motion
{
    /// <summary>What plays on the animator's next layer.</summary>
    internal Playback? Above;

    /// <summary>Which of the animator's parts each track of the clip moves.</summary>
    internal int[] PartOfTrack = [];

    double time;
    int nextCall;

    internal Playback(Clip? clip)
    {
        Clip = clip;
        if (clip == null)
            End(complete: true);
        else
            (Loops, To) = (clip.Loops, clip.Length);
    }

    /// <summary>The clip, or null if there was none to play.</summary>
    public Clip? Clip { get; }

    /// <summary>Seconds that the clip takes, or null if there was none to play.</summary>
    public float? Length => Clip?.Length;

    /// <summary>Begins anew at its end; changing it counts from the next end on.</summary>
    public bool Loops { get; set; }

    /// <summary>The second of the clip at which each round begins.</summary>
    public float From { get; set; }

    /// <summary>The second of the clip at which it ends.</summary>
    public float To { get; set; }

    /// <summary>The second of the clip that is shown now. Setting it jumps there and calls nothing on the way.</summary>
    public float Time
    {
        get => (float)time;
        set
        {
            time = value;
            nextCall = 0;
            while (nextCall < Clip?.Calls.Count && Clip.Calls[nextCall].Time < value)
                nextCall++;
            IsMoving = Clip != null;
        }
    }

    /// <summary>True while time still changes what is seen or has something to call.</summary>
    internal bool IsMoving { get; private set; }

    internal void End(bool complete) => base.End(complete);

    /// <summary>Goes on by some seconds. What it calls may put something else in its place, and then it stops there.</summary>
    internal void Advance(double seconds, IClipOwner owner)
    {
        const double hair = 1e-5;
        if (!IsMoving)
            return;
        time += seconds;
        while (true)
        {
            var calls = Clip!.Calls;
            while (nextCall < calls.Count && calls[nextCall].Time <= Math.Min(time, To) + hair)
            {
                owner.Called(this, calls[nextCall++].Function);
                if (!owner.Plays(this))
                    return;
            }
            if (time < To - hair)
                return;
            var rest = Math.Max(0, time - To);
            if (Loops && To > From)
                Time = From;
            else
                (time, IsMoving) = (To, false);
            End(complete: true);
            owner.CameToEnd(this);
            if (!IsMoving || !owner.Plays(this))
                return;
            time += rest;
        }
    }

    public override string ToString() => $"the clip \"{Clip}\"";
}
