using System.Collections.Concurrent;
using Texture = Willowmend.Engine.Texture;

namespace Willowmend.Desktop.Drawing;

/// <summary>
/// Textures that were loaded and not seen yet. They are made ready on other threads and go to the graphics card piece by
/// piece, so that the first look at a place takes no longer than any other.
/// </summary>
sealed class Upcoming
{
    /// <summary>So many pixels go in one frame.</summary>
    const int Most = 1 << 19;

    /// <summary>So many are made ready at a time, for each takes memory until it is sent.</summary>
    const int MostReady = 2;

    readonly ConcurrentQueue<WeakReference<Texture>> loaded = new();
    readonly Queue<Texture> next = new();

    /// <summary>Any thread may tell.</summary>
    public void Add(Texture texture) => loaded.Enqueue(new(texture));

    public void Send()
    {
        while (next.Count < MostReady && loaded.TryDequeue(out var reference))
            if (reference.TryGetTarget(out var texture) && CardTexture.Prepare(texture))
                next.Enqueue(texture);
        while (next.TryPeek(out var texture))
        {
            var isSent = CardTexture.SendAhead(texture, Most, out var isComing);
            if (isSent || isComing)
                return;
            next.Dequeue();
        }
    }
}
