namespace GamePool;

/// <summary>The pool of one name: objects at rest, the longest at rest first, and those in use.</summary>
public class SubPool
{
    readonly record struct Resting(SceneObject Object, double Since);

    readonly Queue<Resting> freeQueue = new();
    readonly HashSet<SceneObject> useQueue = [];
    readonly string poolName;
    readonly int poolMaxCount;
    readonly ObjectPoolManager.OnSpawn onSpawn;
    readonly SceneObject home;

    internal SubPool(string poolName, int poolMaxCount, ObjectPoolManager.OnSpawn onSpawn, SceneObject home)
    {
        (this.poolName, this.poolMaxCount, this.onSpawn, this.home) = (poolName, poolMaxCount, onSpawn, home);
        for (var i = 0; i < poolMaxCount; i++)
            if (onSpawn(poolName) is { } made)
                Rest(made, since: 0);
    }

    public SceneObject? Spawn()
    {
        SceneObject? next = null;
        while (!next.Exists() && freeQueue.TryDequeue(out var resting))
            next = resting.Object;
        if (!next.Exists())
            next = onSpawn(poolName);
        if (next == null)
            return null;
        next.ActiveSelf = true;
        useQueue.Add(next);
        return next;
    }

    /// <summary>Takes back an object that this pool handed out; any other is left alone.</summary>
    public void DeSpawn(SceneObject? poolObj)
    {
        if (poolObj == null || !useQueue.Remove(poolObj) || !poolObj.Exists())
            return;
        Rest(poolObj, Time.RealSeconds);
        poolObj.LocalScale = Vector3.One;
    }

    /// <summary>Destroys spare objects that nobody has wanted for long.</summary>
    public void Update()
    {
        while (freeQueue.Count > poolMaxCount && Time.RealSeconds - freeQueue.Peek().Since > ObjectPoolManager.TIMEOUT)
            freeQueue.Dequeue().Object.Destroy();
    }

    void Rest(SceneObject thing, double since)
    {
        thing.ActiveSelf = false;
        thing.Parent = home;
        thing.LocalPosition = Vector3.Zero;
        freeQueue.Enqueue(new(thing, since));
    }
}
