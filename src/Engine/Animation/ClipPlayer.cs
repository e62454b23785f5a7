namespace Willowmend.Engine;

/// <summary>Where one layer of an animator stands in its clip.</summary>
sealed class ClipPlayer(Animator animator, int layer)
{
    int[] parts = [];
    int nextCall;

    internal int Layer => layer;
    internal Clip? Clip { get; private set; }
    internal double Time { get; private set; }
    internal Playback? Playback { get; private set; }

    /// <summary>True while time changes what is seen or still has something to call.</summary>
    internal bool IsMoving { get; private set; }

    internal void Begin(Clip clip, int[] partOfTrack, double time, Playback playback)
    {
        var old = Playback;
        (Clip, parts, Time, Playback, IsMoving) = (clip, partOfTrack, time, playback, true);
        nextCall = 0;
        while (nextCall < clip.Calls.Count && clip.Calls[nextCall].Time < time)
            nextCall++;
        old?.End(complete: false);
    }

    internal void Stop()
    {
        Playback?.End(complete: false);
        (Clip, Playback, IsMoving) = (null, null, false);
    }

    /// <summary>Tells the parts what the clip wants of them now.</summary>
    internal void Pose(AnimatedPart?[] among)
    {
        if (Clip is not { } clip)
            return;
        for (var i = 0; i < parts.Length; i++)
            among[parts[i]]?.Set(clip.Tracks[i].Kind, clip.Tracks[i].At((float)Time));
    }

    /// <summary>Goes on by some seconds. What it calls may play another clip, which then stands at its beginning.</summary>
    internal void Advance(double seconds)
    {
        const double hair = 1e-5;
        var playback = Playback;
        var clip = Clip!;
        Time += seconds;
        while (true)
        {
            while (nextCall < clip.Calls.Count && clip.Calls[nextCall].Time <= Time + hair)
            {
                animator.Call(clip, clip.Calls[nextCall++].Function);
                if (Playback != playback)
                    return;
            }
            if (Time < clip.Length - hair)
                return;
            playback?.End(complete: true);
            if (Playback != playback)
                return;
            if (!clip.Loops || clip.Length <= 0)
                break;
            Time = Math.Max(0, Time - clip.Length);
            nextCall = 0;
        }
        Time = clip.Length;
        IsMoving = false;
        if (clip.Next != null)
            animator.Play(clip.Next);
    }
}
