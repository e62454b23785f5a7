namespace TMatch;

/// <summary>How a run of a level went. The landing reads it after the level is gone.</summary>
public sealed class TMatchLevelData
{
    readonly EventListeners events = new(EventDispatcher.Instance);

    public int level;
    public LayoutRow layoutCfg = null!;
    public bool win;

    /// <summary>Seconds left.</summary>
    public float LastTimes;

    /// <summary>Won or lost: nothing changes that any more.</summary>
    public bool isSettlement;

    /// <summary>How many of each kind were taken and not thrown back.</summary>
    public OrderedDictionary<int, int> tripleItems = [];

    public void Init()
    {
        events.Add<TMatchTripleEvent>(taken => Count(taken.id, -taken.deltaCnt));
        events.Add<TMatchTripleBoostHandleEvent>(counted => Count(counted.id, counted.cnt));
    }

    public void Release() => events.Clear();

    void Count(int id, int more) => tripleItems[id] = tripleItems.GetValueOrDefault(id) + more;
}

public sealed class TMatchLevelStateData
{
    /// <summary>A pop-up lies over the level.</summary>
    public bool pause;
}
