namespace Decoration.DynamicMap;

/// <summary>
/// Keeps in memory what can be seen soon: the looks in the piece of the map under the camera and in those around it. The rest
/// goes after a while, and with it the atlases of areas that are out of sight.
/// </summary>
public class DynamicMapManager : Manager<DynamicMapManager>
{
    const float SecondsBetweenChecks = 0.5f;

    readonly Queue<Chunk> toLoad = new();
    readonly Dictionary<Chunk, double> toUnload = [];
    readonly HashSet<DecoItem> loading = [];
    readonly HashSet<int> atlases = [];
    readonly HashSet<DecoNode> near = [];
    SceneObject? tracked;
    Chunk? current;
    double lastAtlasCheck;
    float unloadSeconds = 2;
    float atlasSeconds = 2;
    int atlasCount = 6;

    static DynamicMapConfigManager Map => DynamicMapConfigManager.Instance;

    /// <summary>While set, the camera moves without anything being loaded.</summary>
    public bool PauseLogic { get; set; }

    /// <summary>Whether something that can be seen soon is not there yet.</summary>
    public bool IsLoading => toLoad.Count > 0 || loading.Count > 0;

    /// <summary>Follows an object from now on, and loads what is around it.</summary>
    public void InitDynamicObject(SceneObject dynamicObject)
    {
        (tracked, current) = (dynamicObject, null);
        toLoad.Clear();
        toUnload.Clear();
        loading.Clear();
        StopAllRoutines();
        StartRoutine(LoadEnumerator());
        Repeat("unload", 0, SecondsBetweenChecks, Unload);
        Follow();
    }

    /// <summary>Seconds for which a piece of the map stays after it is out of reach.</summary>
    public void SetUnLoadTime(float seconds) => unloadSeconds = seconds;

    /// <summary>How many areas keep their atlas, and how often one of the others may go.</summary>
    public void SetAtlasConfig(int cacheCount, float seconds) => (atlasCount, atlasSeconds) = (cacheCount, seconds);

    /// <summary>Loads what has become visible around the camera, as after an area opened.</summary>
    public void ForceLoadCurrentChunk()
    {
        if (current != null)
            Enqueue(Map.GetRing(current));
    }

    protected override void FixedUpdated()
    {
        if (!PauseLogic && tracked is { IsActive: true })
            Follow();
    }

    void Follow()
    {
        var at = tracked!.Position.AsVector2();
        if (current?.Contains(at) == true || Find(at) is not { } next)
            return;
        var (before, ring) = (current == null ? [] : Map.GetRing(current).ToList(), Map.GetRing(next).ToList());
        foreach (var left in before.Except(ring))
            toUnload.TryAdd(left, Time.RealSeconds);
        current = next;
        near.Clear();
        near.UnionWith(ring.SelectMany(NodesIn));
        // Of what was about to go, a part may have gone already.
        ring.ForEach(chunk => toUnload.Remove(chunk));
        Enqueue(ring.Except(before));
    }

    static Chunk? Find(Vector2 point)
    {
        foreach (var chunk in Map.Chunks)
            if (chunk.Contains(point))
                return chunk;
        return null;
    }

    static IEnumerable<DecoNode> NodesIn(Chunk chunk) => chunk._blocks.Select(static block => DecoWorld.NodeLib.GetValueOrDefault(block._nodeId)).OfType<DecoNode>();

    void Enqueue(IEnumerable<Chunk> chunks)
    {
        foreach (var chunk in chunks)
            toLoad.Enqueue(chunk);
    }

    IEnumerator LoadEnumerator()
    {
        while (true)
        {
            // A piece a frame, so that none stutters; the nearest comes first.
            if (toLoad.TryDequeue(out var chunk))
                foreach (var node in NodesIn(chunk))
                {
                    if (node.Area.IsUnlock || node.Config.isLockShow)
                        Load(node);
                    NodeBubbleManager.Instance.OnLoadBubble(node);
                }
            yield return Wait.FrameEnd;
        }
    }

    void Load(DecoNode node)
    {
        if (node.CurrentItem is { GameObject: null } item && node.GameObject is { } place && loading.Add(item))
        {
            atlases.Add(node.Area.Id);
            StartRoutine(item.AsyncLoadGraphic(place, () => EndLoading(item)));
        }
    }

    /// <summary>Shows what was loaded, unless the place wears something else by now.</summary>
    void EndLoading(DecoItem item)
    {
        loading.Remove(item);
        if (item.Node.CurrentItem == item)
            item.Show(playNormalAnim: true);
        else
            item.UnloadGraphic();
    }

    void Unload()
    {
        foreach (var (chunk, since) in toUnload)
            if (Time.RealSeconds - since >= unloadSeconds && TryUnload(chunk))
                toUnload.Remove(chunk);
        if (Time.RealSeconds - lastAtlasCheck >= atlasSeconds)
            UnloadAtlas();
    }

    /// <summary>False while something of it is still being loaded.</summary>
    bool TryUnload(Chunk chunk)
    {
        var isFree = true;
        foreach (var node in NodesIn(chunk).Where(node => !near.Contains(node)))
        {
            foreach (var item in node.ItemDic.Values)
                if (item.Graphic.IsAsync)
                    isFree = false;
                else if (item.GameObject != null)
                    item.UnloadGraphic();
            NodeBubbleManager.Instance.UnLoadBubble(node);
        }
        return isFree;
    }

    /// <summary>Lets one atlas go at a time, of an area that nothing is seen of.</summary>
    void UnloadAtlas()
    {
        lastAtlasCheck = Time.RealSeconds;
        if (atlases.Count <= atlasCount)
            return;
        var seen = near.Concat(toUnload.Keys.SelectMany(NodesIn)).Select(static node => node.Area.Id).ToHashSet();
        if (CommonUtils.RandomPickOne(atlases.Except(seen).ToList()) is not (> 0 and var gone))
            return;
        atlases.Remove(gone);
        ResourcesManager.Instance.UnloadSpriteAtlasImmediateVariant(AssetCheckManager.GetAreaBuildAtlasName(gone));
        // The graphics card keeps its pictures until the collector, on its own thread, has found that nobody shows them.
        Runtime.Current.Shell.ClearMemory();
    }
}
