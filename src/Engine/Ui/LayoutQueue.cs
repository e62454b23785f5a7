namespace Willowmend.Engine;

/// <summary>The rectangles whose children must be placed anew, once a frame or when somebody needs it now.</summary>
sealed class LayoutQueue
{
    /// <summary>Layouts that keep changing each other end here.</summary>
    const int MostRounds = 20;

    readonly List<UiRect> waiting = [];
    UiRect? current;

    /// <summary>Notes that something in or on a rectangle changed. What it lies in may change with it, so the outermost one is noted.</summary>
    internal void Add(UiRect changed, int axis)
    {
        var outermost = changed;
        outermost.Forget(axis);
        while (outermost.Around is { IsArranged: true } around)
        {
            outermost = around;
            outermost.Forget(axis);
        }
        if (outermost != current && outermost.IsArranged && !waiting.Contains(outermost))
            waiting.Add(outermost);
    }

    internal void Run()
    {
        for (var round = 0; waiting.Count > 0 && round < MostRounds; round++)
            for (var left = waiting.Count; left > 0; left--)
            {
                current = waiting[0];
                waiting.RemoveAt(0);
                // One that was switched off meanwhile still stands for those in it.
                current.Arrange(0);
                current.Arrange(1);
                current = null;
            }
        waiting.Clear();
    }
}
