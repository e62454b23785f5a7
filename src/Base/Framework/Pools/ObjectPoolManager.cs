namespace GamePool;

/// <summary>
/// Pools of scene objects by name. They always hand out: from those at rest, or a new one. What rests beyond a pool's
/// number and stays unused for two minutes is destroyed.
/// </summary>
public partial class ObjectPoolManager : Manager<ObjectPoolManager>
{
    /// <summary>Makes one object for the pool of this name.</summary>
    public delegate SceneObject? OnSpawn(string poolName);

    /// <summary>Seconds after which a spare object may go.</summary>
    public const int TIMEOUT = 120;

    const float updateLimit = 5;
    const string poolManagerName = "ObjectPoolManager";

    readonly Dictionary<string, SubPool> subPoolCache = [];
    SceneObject? poolManager;
    float updateTime;

    /// <summary>Where objects rest, far outside every view.</summary>
    public SceneObject? PoolManager => poolManager;

    public void Init()
    {
        if (!poolManager.Exists())
            poolManager = new SceneObject(poolManagerName) { Survives = true, LocalPosition = new Vector3(10000, 10000, 1) };
    }

    /// <summary>Makes a pool and that many objects ahead. A pool that exists stays as it is.</summary>
    public void CreatePool(string poolName, int poolMaxCount, OnSpawn? onSpawn)
    {
        Init();
        if (subPoolCache.ContainsKey(poolName))
            return;
        if (onSpawn == null)
        {
            Log.Error("创建池 回掉是NULL\u3000" + poolName + "/" + poolMaxCount + " (the pool needs a way to make its objects)");
            return;
        }
        subPoolCache.Add(poolName, new SubPool(poolName, poolMaxCount, onSpawn, poolManager!));
    }

    /// <summary>An object of the pool, shown; null when there is no such pool or nothing to make it from.</summary>
    public SceneObject? Spawn(string poolName) => GetSubPool(poolName)?.Spawn();

    public void DeSpawn(string poolName, SceneObject? poolObj) => GetSubPool(poolName)?.DeSpawn(poolObj);

    public SubPool? GetSubPool(string poolName) => subPoolCache.GetValueOrDefault(poolName);

    protected override void Updated()
    {
        updateTime += Time.Delta;
        if (updateTime < updateLimit)
            return;
        updateTime -= updateLimit;
        foreach (var pool in subPoolCache.Values)
            pool.Update();
    }
}

/// <summary>The usual maker of pooled objects: copies the template whose path is the pool's name.</summary>
public static class ObjectPoolDelegate
{
    public static SceneObject? CreateGameItem(string path) => ResourcesManager.Instance.LoadResource<Template>(path)?.Make();
}
