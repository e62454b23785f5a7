namespace Framework.Async;

/// <summary>Hands work to other threads, four pieces at a time, and back to the game's own. What fails is in the log, and the rest goes on.</summary>
public static class Async
{
    const int mThreadsMaxNum = 4;

    static readonly PerRuntime<SemaphoreSlim> room = new(static () => new(mThreadsMaxNum));

    /// <summary>Runs the action in the next frame. After the game's end nothing runs any more.</summary>
    public static void RunOnMainThread(Action act) => Runtime.Current.MainLoop.Post(act);

    /// <summary>Runs the action on another thread, in the order of asking, as soon as there is room.</summary>
    public static void RunOnAsyncThread(Action act)
    {
        if (!Runtime.Current.IsQuitting)
            _ = Run(act, room.Value);
    }

    static async Task Run(Action act, SemaphoreSlim room)
    {
        await room.WaitAsync().ConfigureAwait(false);
        try
        {
            await Task.Run(act).ConfigureAwait(false);
        }
        catch (Exception error)
        {
            Log.Error("Work on another thread failed", error);
        }
        finally
        {
            room.Release();
        }
    }
}
