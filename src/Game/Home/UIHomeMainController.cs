/// <summary>
/// The village's screen: from here the player goes to the board and to everything else. It is made once and put aside, not
/// closed, while the player is elsewhere.
/// </summary>
public class UIHomeMainController : UIWindowController
{
    public enum UIType { None, Home, Theme, Room }
    public enum AuxUIType { None = -1, Top, Left, Right }

    const string Middle = "Root/BottomGroup/Middle/";
    const string UnlockEffect = "Prefabs/Effects/vfx_Unlock_001";
    const float MoveSeconds = 0.3f;
    const float SecondsBetweenLooks = 1;

    /// <summary>The lesson that leads straight into the first level of the tidying game.</summary>
    const int FirstTidying = 10;

    static readonly Vector3 hidePosition = new(10000, 10000, 0);
    static readonly PerRuntime<UIHomeMainController> instance = new();

    readonly Dictionary<UIType, IMainController> mainControllers = [];
    readonly Dictionary<AuxUIType, IMainController> auxiliaryControllers = [];
    readonly EventListeners events = new();
    SceneObject rootGameObject = null!, flyPos = null!, mendNews = null!, gameNews = null!, gameLock = null!;

    /// <summary>The window; null while there is none.</summary>
    public static UIHomeMainController? mainController => instance.Existing.Exists() ? instance.Existing : null;

    /// <summary>Where rewards appear, from the centre of the screen.</summary>
    public Vector3 FlyPos => flyPos.LocalPosition;

    public SceneObject MainPlayTransform { get; private set; } = null!;
    public SceneObject ShopTransform { get; private set; } = null!;

    /// <summary>Where the play button rests, wherever it is now.</summary>
    public Vector3 MainPlayPosition { get; private set; }

    /// <summary>The buttons at the left edge of the screen, and those at the right one.</summary>
    public SceneObject LeftButtons { get; private set; } = null!;

    public SceneObject RightButtons { get; private set; } = null!;

    /// <summary>The way into the tidying game, and where it rests.</summary>
    public SceneObject GameTransform { get; private set; } = null!;

    public Vector3 GamePosition { get; private set; }

    /// <summary>Where something stands, or will stand when the buttons have come back.</summary>
    public static Vector3 RestOf(SceneObject? target) =>
        target == null ? Vector3.Zero
        : target == mainController?.MainPlayTransform ? mainController.MainPlayPosition
        : target == mainController?.GameTransform ? mainController.GamePosition
        : target.Position;

    /// <summary>Whether the player can go and find three alike.</summary>
    public static bool IsMatchOpen => UnlockManager.IsOpen(UnlockManager.MergeUnlockType.TMatch) && SceneFsm.mInstance.Has(StatusType.TripleMatchEntry);

    /// <summary>Shows the village's screen, made now if there is none, and lets the player touch it.</summary>
    /// <param name="isAnim">Brings back the parts that were sent away, and calls back. Otherwise they stay as they are and nobody is called.</param>
    public static void ShowUI(bool isAnim = false, bool isImmediately = false, Action? endCall = null)
    {
        if (mainController == null)
        {
            UIManager.Instance.OpenHomeWindow(UINameConst.UIMainHome);
            mainController?.GetMainController(UIType.Home)?.Show();
        }
        UIRoot.Instance.EnableEventSystem = true;
        if (mainController is not { } window)
            return;
        window.Object.LocalPosition = Vector3.Zero;
        if (isAnim)
            window.AnimShowMainUI(true, isImmediately, endCall);
    }

    /// <summary>Sends the screen's parts away and calls back, or puts all of it aside at once and calls nobody.</summary>
    public static void HideUI(bool isAnim = false, bool isImmediately = false, Action? endCall = null)
    {
        if (isAnim)
            mainController?.AnimShowMainUI(false, isImmediately, endCall);
        else if (mainController is { } window)
            window.Object.LocalPosition = hidePosition;
    }

    /// <summary>Has every group of buttons look which of them to show.</summary>
    public static void UpdateAuixControllers()
    {
        foreach (var group in mainController?.auxiliaryControllers.Values ?? Enumerable.Empty<IMainController>())
            group.Show();
    }

    public static IMainController? GetAuxController(AuxUIType type) => mainController?.auxiliaryControllers.GetValueOrDefault(type);
    public static SceneObject? GetMainTransform(UIType type) => mainController?.GetMainController(type)?.mainController.Object;
    public static SceneObject? GetRootTransform() => mainController?.rootGameObject;

    /// <summary>Lets the screen sparkle behind its parts, as when a part of the village opens.</summary>
    public static void PlayUnLockRoomEffect(float delay) => mainController?.After(delay, () =>
    {
        if (ResourcesManager.Instance.LoadResource<Template>(UnlockEffect)?.Make(GetRootTransform()) is not { } effect)
            return;
        effect.PutFirst();
        effect.DestroyAfter(5);
    });

    public IMainController? GetMainController(UIType type) => mainControllers.GetValueOrDefault(type);

    /// <summary>Brings all large parts in or sends them away; calls back when the lower bar has come to rest.</summary>
    public void AnimShowMainUI(bool isShow, bool isImmediately, Action? endCall)
    {
        AnimControlManager.Instance.AnimShow(AnimKey.Main_Group, isShow, isImmediately);
        AnimControlManager.Instance.AnimShow(AnimKey.Main_ResBar, isShow, isImmediately);
        AnimControlManager.Instance.AnimShow(AnimKey.Main_Bottom, isShow, isImmediately, endCall);
    }

    public bool IsMainUIShow() => AnimControlManager.Instance.IsShow(AnimKey.Main_Group)
        && AnimControlManager.Instance.IsShow(AnimKey.Main_ResBar)
        && AnimControlManager.Instance.IsShow(AnimKey.Main_Bottom);

    /// <summary>The way to the merge board.</summary>
    public void OnButtonPlay()
    {
        if (!GuideSubSystem.Instance.CanEnterGame())
            return;
        UIRoot.Instance.BlockInput(this);
        ShakeManager.Instance.ShakeSelection();
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        SceneFsm.mInstance.TransitionGame();
    }

    /// <summary>The way to the tidying game: to its list, and the first time straight into a level.</summary>
    public void OnButtonGame()
    {
        var isFirst = GuideSubSystem.Instance.CurrentConfig?.id == FirstTidying;
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.Asmr);
        if (isFirst && MakeoverConfigManager.Instance.levelList is [var level, ..])
            MakeoverModel.Play(level);
        else
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupGameTabulation);
    }

    /// <summary>Escape does not close the village.</summary>
    public override bool OnBack() => false;

    protected override void PrivateAwake()
    {
        instance.Existing = this;
        isPlayDefaultAudio = false;
        rootGameObject = GetItem("Root")!;
        flyPos = GetItem("Root/FlyPos")!;
        MainPlayTransform = GetItem(Middle + "Play")!;
        MainPlayTransform.Get<Button>()!.Clicked += OnButtonPlay;
        MainPlayPosition = MainPlayTransform.Position;
        (LeftButtons, RightButtons) = (GetItem("Root/Views/MainGroup/LeftGroup")!, GetItem("Root/Views/MainGroup/RightGroup")!);
        ShopTransform = GetItem("Root/Views/MainGroup/RightGroup/ButtonShop")!;
        mendNews = BindEvent(Middle + "Decoration", action: _ => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTask))!.Find("RedPoint")!;
        GameTransform = BindEvent(Middle + "Game", action: _ => OnButtonGame())!;
        GamePosition = GameTransform.Position;
        (gameNews, gameLock) = (GameTransform.Find("RedPoint")!, GameTransform.Find("Lock")!);
        GuideSubSystem.Instance.RegisterTarget(GuideTargetType.PlayButton, MainPlayTransform, topLayer: MainPlayTransform);
        GuideSubSystem.Instance.RegisterTarget(GuideTargetType.Asmr, GameTransform, topLayer: GameTransform);
        var match = GetItem(Middle + "TMatch")!;
        GuideSubSystem.Instance.RegisterTarget(GuideTargetType.MatchPlay, match, topLayer: match);
        InitMainControllers<Main_HomeController>("Root/Views/MainGroup", UIType.Home);
        InitMainControllers<MainDecorationController>("Root/Views/UIDecorationMain", UIType.Room);
        InitAuxiliaryController<MainAux_RightController>(AuxUIType.Right);
        InitAuxiliaryController<MainAux_LeftController>(AuxUIType.Left);
        InitAuxiliaryController<MainAux_TopController>(AuxUIType.Top);
    }

    protected override void Started()
    {
        AnimControlManager.Instance.InitAnimControl(AnimKey.Main_Group, GetItem("Root/Views/MainGroup"), isAnimator: true, MoveSeconds);
        AnimControlManager.Instance.InitAnimControl(AnimKey.Main_Bottom, GetItem("Root/BottomGroup"), isAnimator: false, MoveSeconds);
        Repeat(nameof(UpdateUI), 0, SecondsBetweenLooks, UpdateUI);
        events.Add(EventEnum.ASMR_REFRESH_REDPOINT, _ => UpdateGameRedPoint());
        UpdateGameRedPoint();
    }

    /// <summary>The village is not drawn under the board, where nobody sees it, but on the way there. Decided late in the frame, since the board may close in it.</summary>
    protected override void LateUpdated() => DecoSceneRoot.Instance.IsSeen = SceneFsm.mInstance.ShowsVillage
        && (MergeMainController.Instance is not { IsActive: true } || SceneFsm.mInstance.GetCurrSceneType() == StatusType.Transition);

    protected override void Destroyed()
    {
        events.Clear();
        AnimControlManager.Instance.Destory();
    }

    /// <summary>Tells whether the player can pay for a place by now, and what has opened.</summary>
    void UpdateUI()
    {
        mendNews.ActiveSelf = DecoManager.Instance.CanBuyOrGet();
        GameTransform.ActiveSelf = Makeover.Utils.isOpen;
        gameLock.ActiveSelf = !MakeoverConfigManager.Instance.levelList.Any(MakeoverModel.Instance.IsUnLock);
        BackHomeControl.LookAround();
    }

    /// <summary>Tells whether a level of the tidying game waits to be finished.</summary>
    void UpdateGameRedPoint() => gameNews.ActiveSelf = MakeoverModel.Instance.HaveNoFinishLevel();

    void InitMainControllers<T>(string path, UIType type) where T : SuperMainController, new()
    {
        var controller = GetItem(path)!.Add<T>();
        controller.Init(this);
        mainControllers[type] = controller;
    }

    void InitAuxiliaryController<T>(AuxUIType type) where T : SuperMainController, new()
    {
        var controller = Object.Add<T>();
        controller.Init(this);
        auxiliaryControllers[type] = controller;
    }
}
