namespace Willowmend.Engine;

/// <summary>
/// Scene objects that are used again: those in use, and those at rest, hidden below their home. How many stay and what else
/// happens on the way in and out is up to the owner.
/// </summary>
/// <param name="make">Makes one when none rests; null if it cannot.</param>
public sealed class ObjectPool(SceneObject home, Func<SceneObject?> make)
{
    readonly record struct Resting(SceneObject Object, double Since);

    readonly List<Resting> resting = [];
    readonly HashSet<SceneObject> used = [];

    /// <summary>Hands out the one that came back last, not the one that has rested longest.</summary>
    public bool NewestFirst { get; init; }

    /// <summary>Called for each that comes to rest.</summary>
    public Action<SceneObject>? Rested { get; init; }

    public int RestingCount => resting.Count;
    public int Count => resting.Count + used.Count;
    public IReadOnlyCollection<SceneObject> Used => used;

    /// <summary>An object, shown.</summary>
    public SceneObject? Take()
    {
        if ((Next() ?? make()) is not { } thing)
            return null;
        thing.ActiveSelf = true;
        used.Add(thing);
        return thing;
    }

    /// <summary>Takes an object back; false if it was not in use.</summary>
    public bool Return(SceneObject thing)
    {
        if (!used.Remove(thing))
            return false;
        if (thing.Exists())
            Add(thing);
        return true;
    }

    /// <summary>Lets an object rest that was made ahead.</summary>
    public void Add(SceneObject thing)
    {
        thing.ActiveSelf = false;
        if (thing.Parent != home)
            thing.Parent = home;
        Rested?.Invoke(thing);
        resting.Add(new(thing, Time.RealSeconds));
    }

    /// <summary>Makes objects ahead until that many rest; the callback makes each ready for its use.</summary>
    public void Fill(int count, Action<SceneObject>? ready = null)
    {
        while (resting.Count < count && make() is { } thing)
        {
            ready?.Invoke(thing);
            Add(thing);
        }
    }

    /// <summary>Takes an object back that is to rest no more.</summary>
    public void Destroy(SceneObject thing)
    {
        used.Remove(thing);
        thing.Destroy();
    }

    /// <summary>Destroys those that have rested for so many seconds, the longest first, until no more than that many rest.</summary>
    public void Shrink(int count, double seconds)
    {
        while (resting.Count > count && Time.RealSeconds - resting[0].Since > seconds)
            TakeAt(0).Destroy();
    }

    /// <summary>Destroys those at rest and forgets those in use.</summary>
    public void Clear()
    {
        foreach (var (thing, _) in resting)
            if (thing.Exists())
                thing.Destroy();
        resting.Clear();
        used.Clear();
    }

    /// <summary>The next one at rest that nobody has destroyed.</summary>
    SceneObject? Next()
    {
        while (resting.Count > 0)
            if (TakeAt(NewestFirst ? resting.Count - 1 : 0) is var next && next.Exists())
                return next;
        return null;
    }

    SceneObject TakeAt(int index)
    {
        var thing = resting[index].Object;
        resting.RemoveAt(index);
        return thing;
    }
}
