namespace Decoration;

/// <summary>Objects made from one template: those that wait, hidden, and those in use. Whenever none waits, twice as many are made as the last time.</summary>
public class GameObjectPool
{
    readonly string path;
    readonly SceneObject holder;
    readonly ObjectPool things;
    int lastCreatedAmount;
    bool isMissing;

    public GameObjectPool(string path, SceneObject root, int initialSize)
    {
        (this.path, holder) = (path, new(path, root));
        things = new(holder, () => MakeMore(Math.Max(1, 2 * lastCreatedAmount)));
        if (initialSize > 0 && MakeMore(initialSize) is { } first)
            things.Add(first);
    }

    /// <summary>An object, shown; null when there is no such template.</summary>
    public SceneObject? SpawnObject()
    {
        if (things.Take() is not { } next)
            return null;
        next.GetOrAdd<SpawnedObjectInfo>().m_AssetPath = path;
        next.Get<PoolableComponent>()?.OnSpawn();
        return next;
    }

    public void RecycleObject(SceneObject thing)
    {
        if (!things.Used.Contains(thing))
        {
            Log.Error($"{thing.Name} was returned to a pool that had not handed it out.");
            return;
        }
        thing.Get<PoolableComponent>()?.OnDespawn();
        things.Return(thing);
    }

    public void RecycleAllObjects()
    {
        foreach (var thing in things.Used.ToArray())
            if (thing.Exists())
                RecycleObject(thing);
            else
                things.Return(thing);
    }

    /// <summary>Makes objects ahead, with the template loaded beside the frames, and then calls back.</summary>
    public void PreloadObjectAysnc(int count, Action? onFinished) => ResourcesManager.Instance.LoadResourceAsync<Template>(path, template =>
    {
        if (template == null)
            return;
        for (var i = 0; i < count; i++)
            things.Add(template.Make(holder));
        onFinished?.Invoke();
    });

    /// <summary>Destroys all of them, also those in use.</summary>
    public void ClearObject()
    {
        foreach (var thing in things.Used)
            if (thing.Exists())
                thing.Destroy();
        things.Clear();
        (lastCreatedAmount, isMissing) = (0, false);
    }

    /// <summary>Makes so many at once and lets all but the first rest.</summary>
    SceneObject? MakeMore(int count)
    {
        if (isMissing)
            return null;
        lastCreatedAmount = count;
        var template = ResourcesManager.Instance.LoadResource<Template>(path, addToCache: false);
        isMissing = template == null;
        var first = template?.Make(holder);
        for (var i = 1; i < count && template != null; i++)
            things.Add(template.Make(holder));
        return first;
    }
}
