using System.Runtime.ExceptionServices;

namespace Willowmend.Desktop.Tests;

/// <summary>A window that nobody sees. The graphics card only listens to the thread that opened it, so all work is done there.</summary>
public sealed class HiddenWindow : IDisposable
{
    readonly Thread thread;
    readonly SemaphoreSlim asked = new(0);
    readonly SemaphoreSlim done = new(0);
    Action? work;
    Exception? failure;

    public HiddenWindow()
    {
        thread = new(Work) { IsBackground = true };
        thread.Start();
    }

    public static bool IsPossible => !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 };

    internal GameWindow? Window { get; private set; }

    public void Run(Action action)
    {
        (work, failure) = (action, null);
        asked.Release();
        done.Wait();
        if (failure != null)
            ExceptionDispatchInfo.Throw(failure);
    }

    public void Dispose()
    {
        work = null;
        asked.Release();
        thread.Join();
    }

    void Work()
    {
        for (asked.Wait(); work != null; asked.Wait())
        {
            try
            {
                Window ??= new GameWindow(isHidden: true);
                work();
            }
            catch (Exception error)
            {
                failure = error;
            }
            done.Release();
        }
        Window?.Dispose();
    }
}

/// <summary>A test that is passed over where there is no screen.</summary>
public sealed class ScreenFactAttribute : FactAttribute
{
    public ScreenFactAttribute()
    {
        if (!HiddenWindow.IsPossible)
            Skip = "There is no screen.";
    }
}
