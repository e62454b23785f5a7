namespace Decoration;

/// <summary>Wants to know when its object leaves the pool and when it returns.</summary>
public interface PoolableComponent
{
    void OnSpawn();
    void OnDespawn();
}

/// <summary>Names the template from which a pooled object was made, so that it can be handed back by itself.</summary>
public sealed class SpawnedObjectInfo : Component
{
    public string m_AssetPath = "";
}

/// <summary>One owner's pools of what comes and goes over the world, by the path of its template.</summary>
public class GameObjectPoolManager
{
    readonly Dictionary<string, GameObjectPool> _gameObjectPools = [];

    /// <summary>Where all of them wait.</summary>
    public SceneObject Root { get; } = new("DecoGameObjectPoolRoot") { Survives = true };

    /// <summary>The pool of a template, made at its first use.</summary>
    public GameObjectPool GetGameObjectPool(string path, int initialSize)
    {
        if (!_gameObjectPools.TryGetValue(path, out var pool))
            _gameObjectPools[path] = pool = new(path, Root, initialSize);
        return pool;
    }

    /// <summary>An object of the template, shown; null, after a line in the log, when there is no such template.</summary>
    public SceneObject? SpawnGameObject(string path) => GetGameObjectPool(path, 1).SpawnObject();

    public void PreloadGameObjectAsync(string path, int count, Action? onFinished) => GetGameObjectPool(path, 0).PreloadObjectAysnc(count, onFinished);

    /// <summary>Takes an object back; one of no pool is destroyed.</summary>
    public void RecycleGameObject(SceneObject? thing)
    {
        if (!thing.Exists())
            return;
        if (thing.Get<SpawnedObjectInfo>() is { } info && _gameObjectPools.TryGetValue(info.m_AssetPath, out var pool))
        {
            pool.RecycleObject(thing);
            return;
        }
        Log.Error($"There is no pool for {thing.Name}, which is destroyed.");
        thing.Destroy();
    }

    public void RecycleAllSpawnedObjects()
    {
        foreach (var pool in _gameObjectPools.Values)
            pool.RecycleAllObjects();
    }

    public void ClearObjectPool(string path) => GetGameObjectPool(path, 0).ClearObject();
}
