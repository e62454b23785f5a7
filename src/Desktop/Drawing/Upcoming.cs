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

    readonly ConcurrentQueue<WeakReference<Texture>> all = new();

    /// <summary>Any thread may tell.</summary>
    public void Add(Texture texture)
    {
        CardTexture.Prepare(texture);
        all.Enqueue(new(texture));
    }

    public void Send()
    {
        while (all.TryPeek(out var next))
        {
            if (next.TryGetTarget(out var texture))
            {
                var isSent = CardTexture.SendAhead(texture, Most, out var isComing);
                if (isSent || isComing)
                    return;
            }
            all.TryDequeue(out _);
        }
    }
}
