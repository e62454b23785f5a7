namespace Willowmend.Tests;

/// <summary>A fresh runtime for each test, whose dice always fall the same, and the errors that it logged.</summary>
public abstract class RuntimeTest : IDisposable
{
    protected RuntimeTest(string? dataFolder = null)
    {
        new ProcessScope().Enter();
        Log.Written += Collect;
        Runtime = new Runtime(dataFolder) { Random = new(1) };
    }

    protected Runtime Runtime { get; private set; }

    /// <summary>Warnings and errors since the test began. A test that expects some clears the list.</summary>
    protected List<string> Complaints { get; } = [];

    public virtual void Dispose()
    {
        Runtime.Dispose();
        Log.Written -= Collect;
        Assert.True(Complaints.Count == 0, string.Join("\n", Complaints.Take(5)));
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends the runtime and starts another one with the same data folder, after something happened to that.</summary>
    protected void RestartRuntime(Action? meanwhile = null)
    {
        Runtime.Dispose();
        meanwhile?.Invoke();
        Runtime = new Runtime(Runtime.DataFolder) { Random = new(1) };
    }

    protected void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Runtime.Frame();
    }

    void Collect(LogLevel level, string text)
    {
        if (level >= LogLevel.Warning)
            lock (Complaints)
                Complaints.Add(text);
    }
}
