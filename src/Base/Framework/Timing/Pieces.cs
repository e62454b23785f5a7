using System.Diagnostics;

namespace Framework;

/// <summary>Does work piece by piece: once a frame has worked for a while, the rest waits for the next one, so that nothing stutters.</summary>
public static class Pieces
{
    const double MostMilliseconds = 5;

    /// <summary>The latest frame that did any, for all routines together, and when it began with that.</summary>
    sealed class Work
    {
        internal int Frame = -1;
        internal long Start;
    }

    static readonly PerRuntime<Work> latest = new(() => new());

    /// <summary>Steps for a routine that does all pieces in their order.</summary>
    public static IEnumerator Run(IEnumerable<Action> pieces)
    {
        var work = latest.Value;
        foreach (var piece in pieces)
        {
            while (work.Frame == Time.Frame && Stopwatch.GetElapsedTime(work.Start).TotalMilliseconds > MostMilliseconds)
                yield return Wait.NextFrame;
            if (work.Frame != Time.Frame)
                (work.Frame, work.Start) = (Time.Frame, Stopwatch.GetTimestamp());
            piece();
        }
    }
}
