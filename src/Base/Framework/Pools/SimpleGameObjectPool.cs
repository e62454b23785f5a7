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
        internal Template? prefab;
        internal readonly HashSet<SceneObject> allSet = [];
        internal readonly Stack<SceneObject> freeStack = new();

        public int freeCapacity = FREE_CAPACITY;
        public int totalCapacity = TOTAL_CAPACITY;
    }

    /// <summary>The pool of a path, made at its first use. Without a path its objects are empty ones.</summary>
    public SharePool CreatePool(string path = "")
    {
        if (sharePoolDict.TryGetValue(path, out var pool))
            return pool;
        pool = new SharePool { prefab = path == "" ? null : ResourcesManager.Instance.LoadResource<Template>(path) };
        return sharePoolDict[path] = pool;
    }

    public void SetCapacity(string path, int freeCapacity, int totalCapacity)
    {
        var pool = CreatePool(path);
        (pool.freeCapacity, pool.totalCapacity) = (freeCapacity, totalCapacity);
    }

    public void SetCapacity(int freeCapacity, int totalCapacity) => SetCapacity("", freeCapacity, totalCapacity);

    public SceneObject Create(string path = "")
    {
        var pool = CreatePool(path);
        if (!pool.freeStack.TryPop(out var thing))
            return Make(path, pool);
        thing.ActiveSelf = true;
        return thing;
    }

    /// <summary>Makes objects ahead until that many rest; the callback makes each ready for its use.</summary>
    public void CreateCache(string path, Action<SceneObject>? recycle_callback, int count)
    {
        var pool = CreatePool(path);
        while (pool.freeStack.Count < count)
        {
            var thing = Make(path, pool);
            recycle_callback?.Invoke(thing);
            Rest(thing, pool);
        }
    }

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
        if (pool.freeStack.Count >= pool.freeCapacity && pool.allSet.Count >= pool.totalCapacity)
        {
            pool.allSet.Remove(go);
            nameDict.Remove(go);
            go.Destroy();
            return true;
        }
        Rest(go, pool);
        return false;
    }

    /// <summary>Drops a pool. Objects in use live on and are destroyed when they are released.</summary>
    public void Clear(string path = "")
    {
        if (!sharePoolDict.Remove(path, out var pool))
            return;
        while (pool.freeStack.TryPop(out var thing))
            thing.Destroy();
        foreach (var thing in pool.allSet)
            nameDict.Remove(thing);
    }

    public void ClearAll()
    {
        foreach (var path in sharePoolDict.Keys.ToArray())
            Clear(path);
    }

    void Rest(SceneObject thing, SharePool pool)
    {
        thing.Parent = root;
        thing.LocalScale = Vector3.One;
        thing.ActiveSelf = false;
        pool.freeStack.Push(thing);
    }

    SceneObject Make(string path, SharePool pool)
    {
        var thing = pool.prefab?.Make() ?? new SceneObject("GameObject");
        pool.allSet.Add(thing);
        nameDict[thing] = path;
        return thing;
    }
}
