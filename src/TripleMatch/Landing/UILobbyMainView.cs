/*
 * Builds the landing's page by attaching a child view to each bound group, and keeps two of them,
 * the level button and the week gate, as properties that LobbyTaskSystem works through. Both are
 * null until OnViewOpen has run. From then on the page also listens for LobbyMainShowStateEvent
 * and slides its groups in or out, until OnViewDestroy clears the listeners.
 */
namespace TMatch;

/// <summary>The landing's own page, with all that can be pressed there.</summary>
public sealed class UILobbyMainView : UIView
{
    const float MoveSeconds = 0.3f;

    readonly EventListeners events = new(EventDispatcher.Instance);
    [ComponentBinder("UIMainGroup")] SceneObject mainGroup = null!;
    [ComponentBinder("LevelGroup")] SceneObject levelGroup = null!;
    [ComponentBinder("ButtonGradeBox")] SceneObject levelChestButton = null!;
    [ComponentBinder("ButtonStars")] SceneObject starChestButton = null!;
    [ComponentBinder("WeekChallengeGroup")] SceneObject weekChallengeGroup = null!;
    [ComponentBinder("ButtonADS")] SceneObject adsButton = null!;
    [ComponentBinder("ButtonDiscount")] SceneObject adsCoinButton = null!;

    public UILobbyMainViewLevelButton LevelButtonView { get; private set; } = null!;
    public WeeklyChallengeGateView WeekGate { get; private set; } = null!;

    protected override bool IsChildView => true;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        AddChildView<UILobbyMainViewActivity>(mainGroup);
        LevelButtonView = AddChildView<UILobbyMainViewLevelButton>(levelGroup);
        AddChildView<UILobbyMainViewLevelChest>(levelChestButton);
        AddChildView<UILobbyMainViewStarChest>(starChestButton);
        WeekGate = AddChildView<WeeklyChallengeGateView>(weekChallengeGroup);
        AddChildView<UILobbyMainViewAdsButton>(adsButton);
        AddChildView<UILobbyMainViewAdsButton>(adsCoinButton);
        events.Add<LobbyMainShowStateEvent>(Show);
    }

    protected override void OnViewDestroy()
    {
        events.Clear();
        base.OnViewDestroy();
    }

    /// <summary>
    /// Slides the three groups out when enable is false and back when it is true; only leaving has
    /// a sound. The targets are fixed numbers, not offsets, so the same event twice ends in the
    /// same place: the level group at Y 302 or -160, the left one at X 80 or -100, the right one at
    /// the mirrored -80 or 100.
    /// </summary>
    void Show(LobbyMainShowStateEvent shown)
    {
        if (!shown.enable)
            AudioSysManager.Instance.PlaySound("sxf_ui_common_close");
        var (level, left, right) = (levelGroup, mainGroup.Find("LeftGroup")!, mainGroup.Find("RightGroup")!);
        level.MoveAnchoredTo(level.Rect!.AnchoredPosition with { Y = shown.enable ? 302 : -160 }, MoveSeconds);
        left.MoveAnchoredTo(left.Rect!.AnchoredPosition with { X = shown.enable ? 80 : -100 }, MoveSeconds);
        right.MoveAnchoredTo(right.Rect!.AnchoredPosition with { X = shown.enable ? -80 : 100 }, MoveSeconds);
    }
}
