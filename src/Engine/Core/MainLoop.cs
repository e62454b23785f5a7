using System.Collections.Concurrent;

namespace Willowmend.Engine;

/// <summary>Brings work from any thread to the frame loop. While a frame runs, an <c>await</c> continues here.</summary>
public sealed class MainLoop : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> messages = new();
    readonly List<Action> atFrameEnd = [];
    readonly Thread thread = Thread.CurrentThread;
    int errands;

    /// <summary>Whether a file or a server is still to answer what was begun with <see cref="Beside{T}(Func{T}, Action{T})"/>.</summary>
    public bool HasErrands => Volatile.Read(ref errands) > 0;

    /// <summary>Runs the action at the start of the next frame. None is ever lost.</summary>
    public void Post(Action action) => messages.Enqueue((static work => ((Action)work!)(), action));

    /// <inheritdoc/>
    public override void Post(SendOrPostCallback work, object? state) => messages.Enqueue((work, state));

    /// <summary>Runs the work at once on the loop's own thread; from another one, waits until the loop has run it.</summary>
    public override void Send(SendOrPostCallback work, object? state)
    {
        if (Thread.CurrentThread == thread)
        {
            work(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(_ => { try { work(state); } finally { done.Set(); } }, null);
        done.Wait();
    }

    /// <inheritdoc/>
    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Does something on another thread, and goes on in a frame with what came of it.</summary>
    public void Beside<T>(Func<T> work, Action<T> then) => Beside(() => Task.FromResult(work()), then);

    /// <summary>Does something on another thread. Whoever awaits it goes on in a frame.</summary>
    public Task<T> Beside<T>(Func<T> work)
    {
        var done = new TaskCompletionSource<T>();
        Beside(work, done.SetResult);
        return done.Task;
    }

    /// <inheritdoc cref="Beside{T}(Func{T}, Action{T})"/>
    public void Beside<T>(Func<Task<T>> work, Action<T> then)
    {
        Interlocked.Increment(ref errands);
        Task.Run(async () =>
        {
            try
            {
                var result = await work();
                Post(() => then(result));
            }
            catch (Exception error) { Log.Error("Work beside the frames failed, and nobody goes on with it", error); }
            finally { Interlocked.Decrement(ref errands); }
        });
    }

    /// <summary>Runs the action at this frame's end, after drawing, in order of request. Asked for there, it waits for the next one.</summary>
    public void AtFrameEnd(Action action) => atFrameEnd.Add(action);

    internal void Deliver()
    {
        for (var left = messages.Count; left > 0 && messages.TryDequeue(out var message); left--)
            try { message.Work(message.State); }
            catch (Exception error) { Log.Error("Work posted to the main loop failed", error); }
    }

    internal void EndFrame()
    {
        var count = atFrameEnd.Count;
        if (count == 0)
            return;
        for (var i = 0; i < count; i++)
            try { atFrameEnd[i](); }
            catch (Exception error) { Log.Error("Work at the frame's end failed", error); }
        atFrameEnd.RemoveRange(0, count);
    }
}
