using System.Diagnostics;

namespace Framework;

/// <summary>Does work piece by piece: once a frame has worked for a while, the rest waits for the next one, so that nothing stutters.</summary>
public static class Pieces
{
    const double MostMilliseconds = 5;

    /// <summary>What all routines together have worked in the latest frame that did any.</summary>
    sealed class Work
    {
        internal int Frame;
        internal double Milliseconds;
    }

    static readonly PerRuntime<Work> done = new(() => new());

    /// <summary>Steps for a routine that does all pieces in their order.</summary>
    public static IEnumerator Run(IEnumerable<Action> pieces)
    {
        foreach (var piece in pieces)
        {
            var work = done.Value;
            while (work.Frame == Time.Frame && work.Milliseconds > MostMilliseconds)
                yield return Wait.NextFrame;
            if (work.Frame != Time.Frame)
                (work.Frame, work.Milliseconds) = (Time.Frame, 0);
            var start = Stopwatch.GetTimestamp();
            piece();
            work.Milliseconds += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
