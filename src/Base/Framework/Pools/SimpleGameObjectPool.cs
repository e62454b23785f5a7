/// <summary>Pools of scene objects by template path that belong to one owner and rest below its root. The one released last is handed out first.</summary>
public class SimpleGameObjectPool(SceneObject root)
{
    public const int FREE_CAPACITY = 10;
    public const int TOTAL_CAPACITY = 15;

    readonly Dictionary<string, SharePool> sharePoolDict = [];
    readonly Dictionary<SceneObject, string> nameDict = [];

    /// <summary>The pool of one path. Objects beyond both capacities are destroyed instead of kept.</summary>
    public class SharePool
    {
        internal readonly ObjectPool things;

        internal SharePool(ObjectPool things) => this.things = things;

        public int freeCapacity = FREE_CAPACITY;
        public int totalCapacity = TOTAL_CAPACITY;
    }

    /// <summary>The pool of a path, made at its first use. Without a path its objects are empty ones.</summary>
    public SharePool CreatePool(string path = "")
    {
        if (sharePoolDict.TryGetValue(path, out var pool))
            return pool;
        var prefab = path == "" ? null : ResourcesManager.Instance.LoadResource<Template>(path);
        var things = new ObjectPool(root, () => Make(path, prefab)) { NewestFirst = true, Rested = static thing => thing.LocalScale = Vector3.One };
        return sharePoolDict[path] = new(things);
    }

    public void SetCapacity(string path, int freeCapacity, int totalCapacity)
    {
        var pool = CreatePool(path);
        (pool.freeCapacity, pool.totalCapacity) = (freeCapacity, totalCapacity);
    }

    public void SetCapacity(int freeCapacity, int totalCapacity) => SetCapacity("", freeCapacity, totalCapacity);

    public SceneObject Create(string path = "") => CreatePool(path).things.Take()!;

    /// <summary>Makes objects ahead until that many rest; the callback makes each ready for its use.</summary>
    public void CreateCache(string path, Action<SceneObject>? recycle_callback, int count) => CreatePool(path).things.Fill(count, recycle_callback);

    /// <summary>Takes an object back; true when there was no room and it was destroyed.</summary>
    public bool Release(SceneObject? go)
    {
        if (!go.Exists())
            return true;
        if (!root.Exists() || !nameDict.TryGetValue(go, out var path))
        {
            go.Destroy();
            return true;
        }
        var pool = CreatePool(path);
        if (pool.things.RestingCount < pool.freeCapacity || pool.things.Count < pool.totalCapacity)
        {
            pool.things.Return(go);
            return false;
        }
        nameDict.Remove(go);
        pool.things.Destroy(go);
        return true;
    }

    /// <summary>Drops a pool. Objects in use live on and are destroyed when they are released.</summary>
    public void Clear(string path = "")
    {
        if (!sharePoolDict.Remove(path, out var pool))
            return;
        pool.things.Clear();
        foreach (var (thing, _) in nameDict.Where(made => made.Value == path).ToArray())
            nameDict.Remove(thing);
    }

    public void ClearAll()
    {
        foreach (var path in sharePoolDict.Keys.ToArray())
            Clear(path);
    }

    SceneObject Make(string path, Template? prefab)
    {
        var thing = prefab?.Make() ?? new SceneObject("GameObject");
        nameDict[thing] = path;
        return thing;
    }
}
