namespace ZorvanSDK.Work;

public enum Priority { Low, Normal, High }

/// <summary>Work with a part that may run beside the game and one that needs it.</summary>
public abstract class Task
{
    /// <summary>What <see cref="Execute"/> threw, or null.</summary>
    public Exception? exception { get; internal set; }

    public abstract Priority Priority { get; }
    public abstract bool ThreadSafe { get; }

    /// <summary>Runs on another thread.</summary>
    public abstract void Execute();

    /// <summary>Runs in a frame after that, also if it failed.</summary>
    public abstract void OnFinish();
}

/// <summary>Does tasks one after the other on another thread, and finishes one a frame.</summary>
public class AsyncTaskManager : Manager<AsyncTaskManager>
{
    readonly System.Collections.Concurrent.ConcurrentQueue<Task> finishs = [];
    System.Threading.Tasks.Task last = System.Threading.Tasks.Task.CompletedTask;

    public void AddTask(Task item) => last = last.ContinueWith(_ =>
    {
        try
        {
            item.Execute();
        }
        catch (Exception error)
        {
            item.exception = error;
        }
        finishs.Enqueue(item);
    }, TaskScheduler.Default);

    protected override void Updated()
    {
        if (!finishs.TryDequeue(out var done))
            return;
        try
        {
            done.OnFinish();
        }
        catch (Exception error)
        {
            Log.Error(error.ToString());
        }
    }
}
