namespace Decoration;

/// <summary>Objects made from one template: those that wait, hidden, and those in use. Whenever none waits, twice as many are made as the last time.</summary>
public class GameObjectPool
{
    readonly string path;
    readonly SceneObject holder;
    readonly Queue<SceneObject> pooled = new();
    readonly List<SceneObject> spawned = [];
    int lastCreatedAmount;
    bool isMissing;

    public GameObjectPool(string path, SceneObject root, int initialSize)
    {
        (this.path, holder) = (path, new(path, root));
        if (initialSize > 0)
            InstantiatePooledObjects(initialSize);
    }

    /// <summary>An object, shown; null when there is no such template.</summary>
    public SceneObject? SpawnObject()
    {
        if (Next() is not { } next)
        {
            InstantiatePooledObjects(Math.Max(1, 2 * lastCreatedAmount));
            next = Next();
        }
        if (next == null)
            return null;
        next.ActiveSelf = true;
        spawned.Add(next);
        next.GetOrAdd<SpawnedObjectInfo>().m_AssetPath = path;
        next.Get<PoolableComponent>()?.OnSpawn();
        return next;
    }

    public void RecycleObject(SceneObject thing)
    {
        if (!spawned.Remove(thing))
        {
            DebugUtil.LogError("{0} was returned to a pool that had not handed it out.", thing.Name);
            return;
        }
        thing.Get<PoolableComponent>()?.OnDespawn();
        Rest(thing);
    }

    public void RecycleAllObjects()
    {
        foreach (var thing in spawned.ToArray())
            if (thing.Exists())
                RecycleObject(thing);
        spawned.Clear();
    }

    /// <summary>Makes objects ahead, with the template loaded beside the frames, and then calls back.</summary>
    public void PreloadObjectAysnc(int count, Action? onFinished) => ResourcesManager.Instance.LoadResourceAsync<Template>(path, template =>
    {
        if (template == null)
            return;
        Instantiate(template, count);
        onFinished?.Invoke();
    });

    /// <summary>Destroys all of them, also those in use.</summary>
    public void ClearObject()
    {
        foreach (var thing in pooled.Concat(spawned))
            if (thing.Exists())
                thing.Destroy();
        pooled.Clear();
        spawned.Clear();
        (lastCreatedAmount, isMissing) = (0, false);
    }

    /// <summary>The one that has waited longest and was not destroyed by anybody.</summary>
    SceneObject? Next()
    {
        while (pooled.TryDequeue(out var next))
            if (next.Exists())
                return next;
        return null;
    }

    void InstantiatePooledObjects(int count)
    {
        if (isMissing)
            return;
        lastCreatedAmount = count;
        var template = ResourcesManager.Instance.LoadResource<Template>(path, addToCache: false);
        isMissing = template == null;
        if (template != null)
            Instantiate(template, count);
    }

    void Instantiate(Template template, int count)
    {
        for (var i = 0; i < count; i++)
            Rest(template.Make(holder));
    }

    void Rest(SceneObject thing)
    {
        thing.ActiveSelf = false;
        thing.Parent = holder;
        pooled.Enqueue(thing);
    }
}
