/// <summary>Whether the player is restoring a place. Then touches do not move the village.</summary>
public enum DecoUIStatus { Hide, Normal, Decoration }

/// <summary>
/// The view in which places are restored. For the place that the player picked it sends the village's buttons away and brings
/// the panel that fits: its price, its looks, or what it waits for.
/// </summary>
public class MainDecorationController : SuperMainController
{
    const string ArrowPath = "Prefabs/Home/LongPressArrow";
    const string ArrowSound = "sfx_room_item_change";
    const float BuySeconds = 0.35f;
    const float ChooseSeconds = 0.3f;

    /// <summary>The top of a place that can be seen over the panel of looks is at least so high on the screen.</summary>
    const float LowestPlace = 520;

    const float GuideDelay = 0.5f;
    const int PreviewSpeed = 10;
    const float FocusSeconds = 1.5f;

    static readonly PerRuntime<MainDecorationController> instance = new();

    readonly EventListeners events = new();
    DecoBuyNodeView buyView = null!;
    DecoLockNodeView lockView = null!;
    DecoChoseNodeView chooseView = null!;
    SceneObject fullClose = null!;
    LongPressArrowComponent? arrow;
    Routine scene = Routine.Ended;

    /// <summary>The view of the home window; null while there is none.</summary>
    public new static MainDecorationController? mainController => instance.Existing.Exists() ? instance.Existing : null;

    public DecoUIStatus Status { get; set; } = DecoUIStatus.Normal;

    static AnimControlManager Parts => AnimControlManager.Instance;

    public override void Show() => chooseView.Object.ActiveSelf = true;
    public override void Hide() => chooseView.Object.ActiveSelf = false;

    /// <summary>Brings all panels in or sends them away; calls back when the last one has come to rest.</summary>
    public static void AnimShowUIs(bool isShow, bool isImmediately, Action? endCall = null)
    {
        Parts.AnimShow(AnimKey.Der_Select, isShow, isImmediately);
        Parts.AnimShow(AnimKey.Der_Lockode, isShow, isImmediately);
        Parts.AnimShow(AnimKey.Der_BuyNode, isShow, isImmediately, endCall);
    }

    /// <summary>Leaves the panel that is up, as a touch beside it does; false when there is none.</summary>
    public bool OnBack()
    {
        if (Status != DecoUIStatus.Decoration && !Parts.IsShow(AnimKey.Der_Select))
            return false;
        if (fullClose.ActiveSelf)
            OnFullClose();
        else
            chooseView.OnBack();
        return true;
    }

    /// <summary>Sends the panels away with the whole village. Back home the player finds it as it always is.</summary>
    public void Leave()
    {
        chooseView.Forget();
        fullClose.ActiveSelf = false;
        Hide();
        AnimShowUIs(isShow: false, isImmediately: false);
        ShowBubbles(true);
    }

    /// <summary>
    /// Plays a scene that the player only watches. It outlives the panel that began it, and when it ends, in whatever way, the
    /// player can touch things again.
    /// </summary>
    public void Play(IEnumerator steps)
    {
        scene = CoroutineManager.Instance.StartCoroutine(FromNextFrame(steps)) ?? Routine.Ended;
        BlockInput();
    }

    /// <summary>Lets somebody talk in the middle of a scene. Without a talk the scene goes on at once.</summary>
    public IEnumerator Tell(StoryTrigger position, int param)
    {
        var isOver = false;
        if (!StorySubSystem.Instance.Trigger(position, $"{param}", _ => isOver = true))
            yield break;
        UIRoot.Instance.EnableEventSystem = true;
        yield return Wait.Until(() => isOver);
        BlockInput();
    }

    protected override void Created()
    {
        instance.Existing = this;
        buyView = GetItem("RenovationTask")!.Add<DecoBuyNodeView>();
        lockView = GetItem("RenovationTaskLock")!.Add<DecoLockNodeView>();
        chooseView = GetItem("SelectUI")!.Add<DecoChoseNodeView>();
        fullClose = GetItem("FullScreenClose")!;
        fullClose.Get<Button>()!.Clicked += OnFullClose;
        fullClose.ActiveSelf = false;
        Parts.InitAnimControl(AnimKey.Der_BuyNode, buyView.Object, isAnimator: false, BuySeconds);
        Parts.InitAnimControl(AnimKey.Der_Lockode, lockView.Object, isAnimator: false, BuySeconds);
        Parts.InitAnimControl(AnimKey.Der_Select, chooseView.Object, isAnimator: false, ChooseSeconds);
        AnimShowUIs(isShow: false, isImmediately: true);
        events.Add<NodeSelected>(selected => OnSelectNode(selected.IsFirstBuy));
        events.Add<LooksPreviewed>(preview => OnNodePreView(preview.ItemIds));
        events.Add<NodeLeft>(_ => OnHideNodeBuy());
        events.Add<SuggestedNodeSought>(sought => DecoManager.Instance.CurrentWorld?.LookAtSuggestNodeCurrentCameraSize(animate: true, FocusSeconds, sought.From));
        events.Add<LongPressArrowShown>(pressed => OnLongPressArrow(pressed.Screen));
        events.Add<NodeOffered>(offered => OnShowNodeBuy(offered.IsWanted));
    }

    protected override void Started() => ShowBubbles(true);

    protected override void Destroyed()
    {
        events.Clear();
        if (arrow.Exists())
            arrow.Object.Destroy();
    }

    static void ShowBubbles(bool areShown, bool isRefresh = false) =>
        EventDispatcher.Instance.DispatchEventImmediately(new BuildBubblesShown(areShown, isRefresh));

    /// <summary>Lets the steps begin a frame later: by then the field for the scene is set, with which they switch touches off and on.</summary>
    static IEnumerator FromNextFrame(IEnumerator steps)
    {
        yield return Wait.NextFrame;
        yield return steps;
    }

    void BlockInput() => Runtime.Current.Input.Switch.TurnOff(scene);

    void OnFullClose()
    {
        if (!GuideSubSystem.Instance.IsShowingGuide())
            OnHideNodeBuy();
    }

    /// <summary>A place was picked that the player does not own yet.</summary>
    void OnShowNodeBuy(bool isWanted)
    {
        if (!SceneFsm.mInstance.IsHome || DecoManager.Instance.CurrentWorld?.SelectedNode is not { } node)
            return;
        Parts.AnimShow(AnimKey.Main_Group, false);
        Parts.AnimShow(AnimKey.Main_Bottom, false);
        ShowBubbles(false);
        if (PlaceSales.Instance.Of(node) is { } sale)
        {
            Parts.AnimShow(AnimKey.Main_ResBar, false);
            Hide();
            UIManager.Instance.OpenHomeWindow(sale.Build, node);
            return;
        }
        fullClose.ActiveSelf = true;
        Status = DecoUIStatus.Decoration;
        if (node.Area.IsUnlock)
        {
            Parts.AnimShow(AnimKey.Der_BuyNode, true);
            buyView.SetNodeData(node);
            if (isWanted)
                Play(PayAtOnce());
        }
        else
        {
            Parts.AnimShow(AnimKey.Der_Lockode, true);
            lockView.SetNodeData(node.Area);
            NodeBubbleManager.Instance.SetBubbleActive(NodeBubbleManager.BubbleType.Lock, node);
        }
    }

    IEnumerator PayAtOnce()
    {
        yield return Wait.Seconds(BuySeconds);
        buyView.OnBuyNode();
    }

    /// <summary>A place of the player was picked, to choose its look.</summary>
    void OnSelectNode(bool isFirstBuy)
    {
        if (DecoManager.Instance.CurrentWorld?.SelectedNode is not { } node)
            return;
        Status = DecoUIStatus.Decoration;
        fullClose.ActiveSelf = false;
        AudioManager.Instance.PlaySound(SoundId.DecoBuild);
        UIHomeMainController.HideUI(isAnim: true);
        Show();
        ShowBubbles(false);
        Parts.AnimShow(AnimKey.Der_BuyNode, false);
        Parts.AnimShow(AnimKey.Der_Select, true);
        Uncover(node);
        Play(WaitForPanel());
        chooseView.SetData(node, [.. node.ItemDic.Values.Where(item => item != node.DefaultItem)], isFirstBuy);
    }

    /// <summary>Moves a place up that the panel would hide, so that the player sees what he chooses.</summary>
    static void Uncover(DecoNode node)
    {
        var (world, camera) = (node.Area.World, DecoSceneRoot.Instance.mSceneCamera);
        if (world.PinchMap is { } map && node.Graphic.TipTransform is { } tip && camera.ToScreen(tip.Position).Y < LowestPlace)
            world.lookAtNode(node, animate: true, map.CurrentCameraScale, ChooseSeconds);
    }

    static IEnumerator WaitForPanel()
    {
        yield return Wait.Seconds(ChooseSeconds);
    }

    /// <summary>Something is offered that would change how places look: the player sees it there.</summary>
    void OnNodePreView(IReadOnlyList<int> itemIds)
    {
        if (itemIds.Select(DecoManager.Instance.FindItem).OfType<DecoItem>().FirstOrDefault() is not { Node: var node })
            return;
        var sale = PlaceSales.Instance.Of(node);
        chooseView.PreView();
        UIHomeMainController.HideUI(isAnim: true);
        if (sale == null)
            Show();
        else
            Hide();
        ShowBubbles(false);
        Parts.AnimShow(AnimKey.Der_BuyNode, false);
        Parts.AnimShow(AnimKey.Der_Select, true);
        Play(Preview());

        IEnumerator Preview()
        {
            if (DecoManager.Instance.CurrentWorld is { PinchMap: { } camera } world)
                yield return Wait.ForCall(arrived => world.lookAtNodeBySpeed(node, animate: true, camera.CurrentCameraScale, PreviewSpeed, _ => arrived()));
            DecoManager.Instance.OnNodePreView(itemIds);
            if (sale != null)
                UIManager.Instance.OpenHomeWindow(sale.Preview);
        }
    }

    /// <summary>The panels go, and the village's buttons come back with the bubbles and with what there may be to learn now.</summary>
    void OnHideNodeBuy()
    {
        chooseView.Forget();
        DecoManager.Instance.OnNodeEndPreView();
        PlayerManager.Instance.UpdatePlayersState(isAnim: true);
        fullClose.ActiveSelf = false;
        AnimShowUIs(isShow: false, isImmediately: false);
        UIHomeMainController.ShowUI(isAnim: true, endCall: () =>
        {
            ShowBubbles(true, isRefresh: true);
            if (Object.IsActive)
                After(GuideDelay, CheckGuide);
        });
    }

    /// <summary>Who has gone on to the board or to the next place meanwhile learns what there is to learn there.</summary>
    void CheckGuide()
    {
        if (SceneFsm.mInstance.IsHome && Status != DecoUIStatus.Decoration)
            BackHomeControl.CheckMainGuide(isEnterHome: false, checkLevel: false);
    }

    void OnLongPressArrow(Vector2 screen)
    {
        if (Status == DecoUIStatus.Decoration)
            return;
        if (!arrow.Exists())
            arrow = ResourcesManager.Instance.LoadResource<Template>(ArrowPath)?.Make(UIRoot.Instance.mUIRoot, Placing.Reset).GetOrAdd<LongPressArrowComponent>();
        if (arrow == null)
            return;
        arrow.Object.PutLast();
        arrow.Show(screen);
        AudioManager.Instance.PlaySound(ArrowSound);
    }
}
