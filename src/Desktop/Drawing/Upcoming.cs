using System.Diagnostics;
using Texture = Willowmend.Engine.Texture;

namespace Willowmend.Desktop.Drawing;

/// <summary>
/// Textures that somebody will show. They are made ready on other threads and go to the graphics card a few in
/// each frame, so that the first look at a place takes no longer than any other. What was asked for last goes first, for it
/// is seen sooner than what was only laid in.
/// </summary>
sealed class Upcoming
{
    /// <summary>Once a frame has spent this long, the others wait for the next one.</summary>
    const double MostMilliseconds = 3;

    /// <summary>So many are made ready at a time, for each takes memory until it is sent.</summary>
    const int MostReady = 3;

    readonly Lock gate = new();
    readonly Stack<WeakReference<Texture>> waiting = new();
    readonly Queue<Texture> next = new();

    /// <summary>Any thread may tell, before the texture is shown.</summary>
    public void Add(Texture texture)
    {
        lock (gate)
        {
            waiting.Push(new(texture));
            Prepare();
        }
    }

    public void Send()
    {
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalMilliseconds < MostMilliseconds;)
            lock (gate)
            {
                if (!next.TryPeek(out var first) || !CardTexture.SendAhead(first))
                    return;
                next.Dequeue();
                Prepare();
            }
    }

    void Prepare()
    {
        while (next.Count < MostReady && waiting.TryPop(out var reference))
            if (reference.TryGetTarget(out var texture) && CardTexture.Prepare(texture))
                next.Enqueue(texture);
    }
}
