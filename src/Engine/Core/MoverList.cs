namespace Willowmend.Engine;

/// <summary>Something that moves by itself in every frame, after all code has had its turn.</summary>
interface IMover
{
    SceneObject Object { get; }

    void Move(Clocks clocks);
}

/// <summary>The movers of one kind. They may come and go while they are moved.</summary>
sealed class MoverList
{
    readonly List<IMover?> movers = [];
    bool isMoving;
    bool hasGaps;

    internal void Add(IMover mover) => movers.Add(mover);

    internal void Remove(IMover mover)
    {
        if (!isMoving)
            movers.Drop(mover);
        else if (movers.PlaceOf(mover) is >= 0 and var place)
            (movers[place], hasGaps) = (null, true);
    }

    internal void Move(Clocks clocks)
    {
        isMoving = true;
        for (int i = 0, count = movers.Count; i < count; i++)
            if (movers[i] is { Object.IsResting: false } mover)
                Move(mover, clocks);
        isMoving = false;
        if (hasGaps)
            movers.RemoveAll(static mover => mover == null);
        hasGaps = false;
    }

    static void Move(IMover mover, Clocks clocks)
    {
        try { mover.Move(clocks); }
        catch (Exception error) { Log.Error($"{mover} failed to move", error); }
    }
}
