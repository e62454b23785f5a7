namespace Decoration.Bubble;

/// <summary>Marks the places at which the player can go on, and the next closed area. All bubbles come and go together.</summary>
public class NodeBubbleManager : Singleton<NodeBubbleManager>
{
    public enum BubbleType { Normal, Lock }

    readonly EventListeners events = new();
    readonly OrderedDictionary<(BubbleType Type, DecoNode Node), NodeBubble> bubbles = [];

    /// <summary>Bubbles that stay while the others are away.</summary>
    readonly HashSet<(BubbleType Type, DecoNode Node)> active = [];

    bool areShown = true;
    bool isInit;

    /// <summary>Begins to listen for when bubbles are wanted.</summary>
    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        events.Add<BuildBubblesShown>(OnShowBubble);
    }

    /// <summary>Gives a place the bubbles that belong there, as when it comes near.</summary>
    public void OnLoadBubble(DecoNode node)
    {
        OnLoadBubble(BubbleType.Normal, node);
        OnLoadBubble(BubbleType.Lock, node);
    }

    public NodeBubble? OnLoadBubble(BubbleType type, DecoNode node)
    {
        if (PlaceSales.Instance.Of(node) != null)
            return null;
        if (GetBubble(type, node) is { } known)
        {
            known.Object.ActiveSelf = areShown || IsActive(type, node);
            return known;
        }
        var belongs = type == BubbleType.Normal ? CanCreateNormalBubble(node) : IsActive(type, node) || CanCreateLockBubble(node);
        return belongs ? CreateBubble(type, node) : null;
    }

    /// <summary>Takes the bubbles of a place away.</summary>
    public void UnLoadBubble(DecoNode node)
    {
        UnLoadBubble(BubbleType.Normal, node);
        UnLoadBubble(BubbleType.Lock, node);
    }

    public bool UnLoadBubble(BubbleType type, DecoNode node)
    {
        active.Remove((type, node));
        if (!bubbles.Remove((type, node), out var bubble))
            return false;
        if (bubble.Exists())
            DecoManager.Instance.PoolManager.RecycleGameObject(bubble.Object);
        return true;
    }

    /// <summary>Takes all bubbles away.</summary>
    public void UnLoadBubble()
    {
        foreach (var (type, node) in bubbles.Keys.ToList())
            UnLoadBubble(type, node);
    }

    /// <summary>Shows the bubble of a place, and keeps it while the others are away.</summary>
    public void SetBubbleActive(BubbleType type, DecoNode node)
    {
        active.Add((type, node));
        GetBubble(type, node)?.Object.ActiveSelf = true;
    }

    /// <summary>Shows all bubbles, or none but those that stay. Over an area that is not there yet none is shown.</summary>
    public void SetBubbleActive(bool isActive)
    {
        if (areShown == isActive)
            return;
        areShown = isActive;
        foreach (var ((type, node), bubble) in bubbles)
            if (bubble.Exists())
                bubble.Object.ActiveSelf = isActive ? type == BubbleType.Lock || node.Area.Graphic.IsResReady : IsActive(type, node);
    }

    public NodeBubble? GetBubble(BubbleType type, DecoNode node) => bubbles.TryGetValue((type, node), out var bubble) && bubble.Exists() ? bubble : null;
    public bool IsActive(BubbleType type, DecoNode node) => active.Contains((type, node));

    static bool CanCreateNormalBubble(DecoNode node) => node.Area.IsUnlock && node.SuggestTest;
    static bool CanCreateLockBubble(DecoNode node) => DecoManager.Instance.GetLockArea() == node.Area && DecoManager.Instance.IsFirstNode(node);

    NodeBubble? CreateBubble(BubbleType type, DecoNode node)
    {
        // Where nothing is to be seen yet, the bubble comes with the place.
        if (node.Graphic.TipTransform == null || type == BubbleType.Normal && !node.Area.IsHere)
            return null;
        var isLock = type == BubbleType.Lock;
        if (DecoManager.Instance.PoolManager.SpawnGameObject(isLock ? LockBubbleController.BUBBLE_PREFAB_PATH : SuggestBubbleController.BUBBLE_PREFAB_PATH) is not { } made)
            return null;
        made.SetParent(UIRoot.Instance.mWorldUIRoot);
        NodeBubble bubble = isLock ? made.GetOrAdd<LockBubbleController>() : made.GetOrAdd<SuggestBubbleController>();
        bubble.BindNode(node);
        bubbles[(type, node)] = bubble;
        made.ActiveSelf = areShown || IsActive(type, node);
        return bubble;
    }

    void OnShowBubble(BuildBubblesShown wanted)
    {
        if (wanted.AreShown)
        {
            active.Clear();
            DecoManager.Instance.CurrentWorld?.UpdateSuggestNode();
            foreach (var node in DecoWorld.SuggestNode)
                OnLoadBubble(node);
        }
        if (wanted.IsRefresh)
            areShown = !wanted.AreShown;
        SetBubbleActive(wanted.AreShown);
    }
}
