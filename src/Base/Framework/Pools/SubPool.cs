namespace GamePool;

/// <summary>The pool of one name. What rests beyond its number and stays unused for two minutes goes.</summary>
public class SubPool
{
    readonly ObjectPool things;
    readonly int poolMaxCount;

    internal SubPool(string poolName, int poolMaxCount, ObjectPoolManager.OnSpawn onSpawn, SceneObject home)
    {
        this.poolMaxCount = poolMaxCount;
        things = new(home, () => onSpawn(poolName)) { Rested = static thing => thing.LocalPosition = Vector3.Zero };
        things.Fill(poolMaxCount);
    }

    public SceneObject? Spawn() => things.Take();

    /// <summary>Takes back an object that this pool handed out; any other is left alone.</summary>
    public void DeSpawn(SceneObject? poolObj)
    {
        if (poolObj != null && things.Return(poolObj) && poolObj.Exists())
            poolObj.LocalScale = Vector3.One;
    }

    /// <summary>Destroys spare objects that nobody has wanted for long.</summary>
    public void Update() => things.Shrink(poolMaxCount, ObjectPoolManager.TIMEOUT);
}
