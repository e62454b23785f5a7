namespace Willowmend.Engine;

/// <summary>Something that moves by itself in every frame, after all code has had its turn.</summary>
interface IMover
{
    void Move(Clocks clocks);
}

/// <summary>The movers of one kind. They may come and go while they are moved.</summary>
sealed class MoverList
{
    readonly List<IMover?> movers = [];

    internal void Add(IMover mover) => movers.Add(mover);

    internal void Remove(IMover mover)
    {
        var index = movers.IndexOf(mover);
        if (index >= 0)
            movers[index] = null;
    }

    internal void Move(Clocks clocks)
    {
        var hasGaps = false;
        for (int i = 0, count = movers.Count; i < count; i++)
            if (movers[i] is { } mover)
                Move(mover, clocks);
            else
                hasGaps = true;
        if (hasGaps)
            movers.RemoveAll(static mover => mover == null);
    }

    static void Move(IMover mover, Clocks clocks)
    {
        try { mover.Move(clocks); }
        catch (Exception error) { Log.Error($"{mover} failed to move", error); }
    }
}
