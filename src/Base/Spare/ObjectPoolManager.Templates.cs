namespace GamePool;

/// <summary>This part keeps pools by template, for who has no name for them. What it handed out knows where it belongs.</summary>
public partial class ObjectPoolManager
{
    readonly Dictionary<Template, ObjectPool> pooledObjects = [];
    readonly Dictionary<SceneObject, Template> spawnedObjects = [];

    /// <summary>Makes a pool and that many objects ahead. A pool that exists stays as it is.</summary>
    public void CreatePool(Template? template, int initialPoolSize)
    {
        Init();
        if (template == null || pooledObjects.ContainsKey(template))
            return;
        pooledObjects[template] = new(poolManager!, () => template.Make(poolManager));
        pooledObjects[template].Fill(initialPoolSize);
    }

    /// <summary>An object of the template, shown. Without a pool it is a new one, which is destroyed when it is given back.</summary>
    public SceneObject Spawn(Template template, SceneObject? parent = null, Vector3 position = default, Quaternion? rotation = null)
    {
        var thing = pooledObjects.GetValueOrDefault(template)?.Take();
        if (thing != null)
            spawnedObjects[thing] = template;
        thing ??= template.Make();
        thing.Parent = parent;
        (thing.LocalPosition, thing.LocalRotation, thing.LocalScale) = (position, rotation ?? Quaternion.Identity, Vector3.One);
        return thing;
    }

    /// <summary>Its component of a class, which it gets if it has none.</summary>
    public T Spawn<T>(Template template, SceneObject? parent = null) where T : Component, new() => Spawn(template, parent).GetOrAdd<T>();

    public void Recycle(SceneObject thing)
    {
        if (spawnedObjects.Remove(thing, out var template))
            pooledObjects[template].Return(thing);
        else
            thing.Destroy();
    }

    /// <summary>Takes back all objects of a template, or of all.</summary>
    public void RecycleAll(Template? template = null)
    {
        foreach (var thing in GetSpawned(template))
            Recycle(thing);
    }

    public bool IsSpawned(SceneObject thing) => spawnedObjects.ContainsKey(thing);
    public int CountPooled(Template template) => pooledObjects.GetValueOrDefault(template)?.RestingCount ?? 0;
    public int CountSpawned(Template template) => GetSpawned(template).Count;
    public int CountAllPooled() => pooledObjects.Values.Sum(static pool => pool.RestingCount);
    public List<SceneObject> GetSpawned(Template? template = null) => [.. spawnedObjects.Where(one => template == null || one.Value == template).Select(static one => one.Key)];

    /// <summary>Destroys what rests; the pool stays.</summary>
    public void DestroyPooled(Template template) => pooledObjects.GetValueOrDefault(template)?.Shrink(0, -1);

    public void DestroyAll(Template template)
    {
        RecycleAll(template);
        DestroyPooled(template);
    }
}
