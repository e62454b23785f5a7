namespace Decoration;

/// <summary>Choosing a place, trying looks on, and putting up what the player was given.</summary>
public partial class DecoManager : IInitable
{
    /// <summary>World units a second that the camera makes on its way to a chosen place.</summary>
    const int CameraSpeed = 10;

    /// <summary>So far over the middle of the screen a place is shown that is not bought yet: the panel with its price covers what lies lower.</summary>
    const float LiftOverPrice = 165;

    readonly EventListeners events = new();
    readonly HashSet<DecoNode> previewNodes = [];
    DecoNode? previewNode;
    Routine installing = Routine.Ended;

    /// <summary>Counts the places to which the player was taken, and what called him away: something waits for him at the last one alone.</summary>
    int ways;

    /// <summary>The camera is on its way to an area that has just opened.</summary>
    public bool isUnLocking { get; private set; }

    public void Init()
    {
        events.Add(EventEnum.UNSELECT_NODE, _ => EndPreviewNode(playAnim: false));
        events.Add<LookTried>(OnPreviewItem);
    }

    public void Release() => events.Clear();

    /// <summary>Takes the player to a place. There its looks are offered if it is bought, else its price.</summary>
    /// <param name="isWanted">The player has seen the price and pays it on arrival.</param>
    public void SelectNode(DecoNode node, bool isWanted = false)
    {
        if (CurrentWorld is not { } world)
            return;
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.TouchBubble);
        PlayerManager.Instance.UpdatePlayersState(node, 0.1f, isAnim: true);
        world.SelectedNode = node;
        var way = ++ways;
        GoTo(node, hasArrived =>
        {
            // The player may have gone elsewhere meanwhile.
            if (!hasArrived || way != ways || !SceneFsm.mInstance.IsHome)
                return;
            // A touch on the way may have picked another one.
            world.SelectedNode = node;
            if (node.IsOwned && (PlaceSales.Instance.Of(node) == null || !node.IsFinish))
                world.Select(node, 0, fromFirstBuy: !node.IsFinish);
            else
                // At once: in a later frame he could have gone elsewhere already.
                EventDispatcher.Instance.DispatchEventImmediately(new NodeOffered(isWanted));
        });
    }

    /// <summary>The player leaves the village. If he was on the way to a place, what waited for him there does not happen; the camera goes on.</summary>
    public void SetOut()
    {
        ways++;
        SceneFsm.mInstance.SetOut();
    }

    /// <summary>Shows looks at all their places at once.</summary>
    public void OnNodePreView(IEnumerable<int> itemIds)
    {
        foreach (var item in Known(itemIds))
        {
            previewNodes.Add(item.Node);
            item.Node.PreviewItem(item.Id, showSelectEffect: false);
        }
    }

    public void OnNodeEndPreView()
    {
        foreach (var node in previewNodes)
            node.EndPreview(playAnim: false);
        previewNodes.Clear();
    }

    /// <summary>Shows all places as they are.</summary>
    public void EndPreviewNode(bool playAnim)
    {
        previewNode?.EndPreview(playAnim);
        previewNode = null;
        OnNodeEndPreView();
    }

    /// <summary>Gives a place a look, its first one or another, and answers with the routine that does so.</summary>
    public Routine? ChangeItemAsync(DecoNode node, DecoItem? item, bool firstUnlock, Action? onFinished = null) =>
        CoroutineManager.Instance.StartCoroutine(firstUnlock
            ? node.BuyFirstItem(item?.Id ?? -1, onFinished)
            : node.ReplaceItem(item?.Id ?? -1, playShowAnim: true, playHideAnim: false, onFinished));

    /// <summary>
    /// Puts up looks that the player was given, with the camera there and with whatever there is to say about them. Nothing
    /// can be touched meanwhile, but for what is said.
    /// </summary>
    public void InstallItem(IReadOnlyList<int> itemIds)
    {
        if (!Known(itemIds).Any())
            return;
        installing = CoroutineManager.Instance.StartCoroutine(InstallItemAsync(itemIds, installing)) ?? Routine.Ended;
        Runtime.Current.Input.Switch.TurnOff(installing);
    }

    /// <summary>Puts up looks at once, wherever the place belongs to the player.</summary>
    public void ApplyItem(IEnumerable<int> itemIds)
    {
        foreach (var item in Known(itemIds))
            if (item.Node.IsOwned)
                CoroutineManager.Instance.StartCoroutine(item.Node.ReplaceItem(item.Id, playShowAnim: false, playHideAnim: false));
    }

    /// <summary>Gives the player a look.</summary>
    public void UnlockDecoBuilding(int buildingId) => FindItem(buildingId)?.Buy();

    public void BuildingPlayAnimation(int buildingId, string animationName)
    {
        if (FindItem(buildingId) is { } item)
            item.Graphic.PlayAnimation(animationName);
        else
            Log.Error($"BuildingPlayAnimation not found building: {buildingId}");
    }

    /// <summary>Leads the player to the area that opens next, and then calls back. False, and no call, without such an area.</summary>
    public bool TriggerAreaUnlock(int nextAreaId, Action? onFinish)
    {
        if (CurrentWorld is not { } world || !world.AreaDict.ContainsKey(nextAreaId))
            return false;
        isUnLocking = true;
        world.PlayAreaFinishCameraAnimation(nextAreaId, _ =>
        {
            isUnLocking = false;
            onFinish?.Invoke();
        });
        return true;
    }

    /// <summary>Whether the player could pay for a place right now.</summary>
    public bool CanBuyOrGet() => DecoWorld.SuggestNode.Exists(CanPay) || CurrentWorld?.GetUnlockAndNotOwnedNodes()
        .Any(area => GetAreaDecorationRate(area.Key, out _) < 1 && area.Value.Exists(CanPay)) == true;

    static bool CanPay(DecoNode node) =>
        PlaceSales.Instance.Of(node) == null && UserData.Instance.IsResource(node.Config.costId) && UserData.Instance.GetRes(node.Config.costId) >= node.Config.price;

    static IEnumerable<DecoItem> Known(IEnumerable<int> itemIds) =>
        itemIds.Select(static id => DecoWorld.ItemLib.GetValueOrDefault(id)).OfType<DecoItem>();

    void GoTo(DecoNode node, Action<bool> onFinished)
    {
        if (CurrentWorld is { PinchMap: { } camera } world)
            world.lookAtNodeBySpeed(node, animate: true, camera.CurrentCameraScale, CameraSpeed, onFinished, node.IsOwned ? 0 : LiftOverPrice);
        else
            onFinished(false);
    }

    void OnPreviewItem(LookTried tried)
    {
        OnNodeEndPreView();
        if (FindItem(tried.ItemId) == null || FindNode(tried.NodeId) is not { } node)
            return;
        if (previewNode != node)
            EndPreviewNode(playAnim: false);
        previewNode = node;
        node.PreviewItem(tried.ItemId, showSelectEffect: true);
    }

    IEnumerator InstallItemAsync(IReadOnlyList<int> itemIds, Routine before)
    {
        yield return before;
        var isThere = false;
        GoTo(Known(itemIds).First().Node, _ => isThere = true);
        while (!isThere)
            yield return null;
        AudioManager.Instance.PlaySound(SoundId.DecoBuild);
        UIHomeMainController.HideUI(isAnim: true);
        AnimControlManager.Instance.AnimShow(AnimKey.Der_BuyNode, isShow: false);
        EventDispatcher.Instance.DispatchEventImmediately(new BuildBubblesShown(false));
        foreach (var item in Known(itemIds))
        {
            if (item.Node.Config.nodeDepends > 0 && !item.Node.IsOwned)
                continue;
            yield return Tell(StoryTrigger.GetDecoItem, item);
            yield return item.Node.ReplaceItem(item.Id, playShowAnim: true, playHideAnim: false);
            if (itemIds.Count == 1)
                yield return Tell(StoryTrigger.DecoItemSuccess, item);
        }
        EventDispatcher.Instance.DispatchEventImmediately(new NodeLeft());
    }

    /// <summary>Waits until the player has read what there is to say about a look.</summary>
    IEnumerator Tell(StoryTrigger position, DecoItem item)
    {
        var isOver = false;
        if (!StorySubSystem.Instance.Trigger(position, item.Id.ToString(), _ => isOver = true))
            yield break;
        var input = Runtime.Current.Input.Switch;
        input.TurnOn();
        while (!isOver)
            yield return Wait.FrameEnd;
        input.TurnOff(installing);
    }
}
