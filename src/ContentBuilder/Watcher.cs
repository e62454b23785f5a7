namespace Willowmend.ContentBuilder;

/// <summary>Calls an action whenever files of a folder have changed and then rested for a moment.</summary>
static class Watcher
{
    static readonly TimeSpan rest = TimeSpan.FromMilliseconds(50);

    /// <summary>Does not return.</summary>
    internal static void Follow(string folder, Action changed)
    {
        using var signal = new AutoResetEvent(false);
        using var watcher = new FileSystemWatcher(folder) { IncludeSubdirectories = true };
        watcher.Changed += (_, _) => signal.Set();
        watcher.Created += (_, _) => signal.Set();
        watcher.Deleted += (_, _) => signal.Set();
        watcher.Renamed += (_, _) => signal.Set();
        watcher.EnableRaisingEvents = true;
        while (true)
        {
            signal.WaitOne();
            while (signal.WaitOne(rest)) { }
            changed();
        }
    }
}
