using System.Collections.Concurrent;
using System.Diagnostics;
using Texture = Willowmend.Engine.Texture;

namespace Willowmend.Desktop.Drawing;

/// <summary>
/// Textures that somebody will show. Another thread makes them ready and sends them to the graphics card, so that the first
/// look at a place takes no longer than any other. Where only the window can send, it does so a few in each frame. What was
/// asked for last goes first, for it is seen sooner than what was only laid in.
/// </summary>
sealed class TextureUploads : IDisposable
{
    /// <summary>Once a frame has spent this long, the others wait for the next one.</summary>
    const double MostMilliseconds = 3;

    /// <summary>How many may wait for the window at a time, for each takes memory until it is sent.</summary>
    const int MostReady = 3;

    readonly BlockingCollection<WeakReference<Texture>> waiting = new(new ConcurrentStack<WeakReference<Texture>>());
    readonly BlockingCollection<Texture> ready = new(MostReady);
    readonly CancellationTokenSource end = new();
    readonly Thread work;
    int left;

    /// <summary>Made on the thread of the window, which must be open.</summary>
    public TextureUploads()
    {
        var plan = SecondContext.Plan();
        work = new(() => Work(plan)) { IsBackground = true, Name = "Textures" };
        work.Start();
    }

    /// <summary>How many are not on the card yet.</summary>
    public int Left => Volatile.Read(ref left);

    /// <summary>Any thread may tell, before the texture is shown.</summary>
    public void Add(Texture texture)
    {
        Interlocked.Increment(ref left);
        waiting.Add(new(texture));
    }

    /// <summary>Sends what waits for the window.</summary>
    public void Send()
    {
        CardTurn.Offer(MostMilliseconds);
        using var turn = CardTurn.Take();
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalMilliseconds < MostMilliseconds && ready.TryTake(out var texture);)
        {
            CardTexture.Of(texture);
            Interlocked.Decrement(ref left);
        }
    }

    /// <summary>Ends the other thread, which cannot do without the window.</summary>
    public void Dispose()
    {
        end.Cancel();
        work.Join();
    }

    void Work(Func<SecondContext?>? plan)
    {
        using var context = plan?.Invoke();
        try
        {
            foreach (var reference in waiting.GetConsumingEnumerable(end.Token))
            {
                var isLeft = false;
                if (reference.TryGetTarget(out var texture) && !texture.IsDisposed)
                {
                    try { CardTexture.Prepare(texture, context); }
                    catch (Exception error) { Log.Error($"The texture \"{texture.Name}\" cannot be made ready", error); }
                    if (isLeft = context == null)
                        ready.Add(texture, end.Token);
                }
                if (!isLeft)
                    Interlocked.Decrement(ref left);
            }
        }
        catch (OperationCanceledException) { }
    }
}
