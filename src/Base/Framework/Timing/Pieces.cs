using System.Diagnostics;

namespace Framework;

/// <summary>Does work piece by piece: once a frame has worked for a while, the rest waits for the next one, so that nothing stutters.</summary>
public static class Pieces
{
    const double MostMilliseconds = 6;

    /// <summary>Steps for a routine that does all pieces in their order.</summary>
    public static IEnumerator Run(IEnumerable<Action> pieces)
    {
        var start = Stopwatch.GetTimestamp();
        foreach (var piece in pieces)
        {
            if (Stopwatch.GetElapsedTime(start).TotalMilliseconds > MostMilliseconds)
            {
                yield return Wait.NextFrame;
                start = Stopwatch.GetTimestamp();
            }
            piece();
        }
    }
}
