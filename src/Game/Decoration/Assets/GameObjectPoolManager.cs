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

/// <summary>Pools of what comes and goes over the world, by the path of its template.</summary>
public class GameObjectPoolManager
{
    /// <summary>An object of the template, shown; null, after a line in the log, when there is no such template.</summary>
    public SceneObject? SpawnGameObject(string path)
    {
        ObjectPoolManager.Instance.CreatePool(path, 0, ObjectPoolDelegate.CreateGameItem);
        if (ObjectPoolManager.Instance.Spawn(path) is not { } made)
            return null;
        made.GetOrAdd<SpawnedObjectInfo>().m_AssetPath = path;
        made.Get<PoolableComponent>()?.OnSpawn();
        return made;
    }

    /// <summary>Takes an object back; one of no pool is destroyed.</summary>
    public void RecycleGameObject(SceneObject? thing)
    {
        if (!thing.Exists())
            return;
        if (thing.Get<SpawnedObjectInfo>() is not { } info)
        {
            thing.Destroy();
            return;
        }
        thing.Get<PoolableComponent>()?.OnDespawn();
        ObjectPoolManager.Instance.DeSpawn(info.m_AssetPath, thing);
    }
}
