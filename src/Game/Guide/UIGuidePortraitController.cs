/// <summary>Shows a step of the tutorial: darkness around its target, a hand on it, and somebody who says what to do.</summary>
public class UIGuidePortraitController : UIWindowController, ISampled
{
    const float TopMargin = 60, BottomMargin = 20, SlideSeconds = 1.5f, HopSeconds = 1, LateSkipSeconds = 3;

    /// <summary>Tips as the table numbers them; any other number shows none.</summary>
    const int PersonTip = 0, SmallTip = 1;

    readonly List<Canvas> lifted = [];
    TutorialMask _mask = null!;
    SceneObject _npcTips = null!, _bg = null!, _smallTip = null!, portrait = null!;
    SceneObject _arrowPrefab = null!, _arrowLonelyHand = null!, _arrowAnimHand = null!, _skipBtn = null!;
    LocalizeText _txtNpcTips = null!, _txtSmallTip = null!;
    Vector3 _bgLocalPosition, skipPlace;
    TableGuide? _config;
    SceneObject? target;

    static GuideSubSystem Guide => GuideSubSystem.Instance;

    /// <summary>Whoever need not do what he is shown can wait.</summary>
    public override bool AwaitsPlayer => base.AwaitsPlayer && _config is { isWeak: false };

    /// <summary>The back key sends the teacher away. He comes back at the next visit, unless the player has done it by then.</summary>
    public override bool OnBack()
    {
        Guide.SendAway();
        return true;
    }

    public override void UpdateCanvasSortOrder() => lifted.ForEach(canvas => canvas.Order = Canvas.Order + 1);

    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        _mask = Object.Add<TutorialMask>();
        (_npcTips, _bg, _smallTip) = (GetItem("UIGuideNPC")!, GetItem("UIGuideNPC/BgImage")!, GetItem("UI_Guide")!);
        (_txtNpcTips, _txtSmallTip) = (GetItem<LocalizeText>("UIGuideNPC/BgImage/Text"), GetItem<LocalizeText>("UI_Guide/Text"));
        portrait = GetItem("UIGuideNPC/BgImage/NPCAvater/Heroine/Mask/PortraitSpine")!;
        _arrowPrefab = GetItem("Arrow")!;
        (_arrowLonelyHand, _arrowAnimHand) = (_arrowPrefab.FindBelow("hand")!, _arrowPrefab.FindBelow("vfx_guide")!);
        _skipBtn = BindEvent("SkipButton", action: _ => Guide.FinishCurrent(isSkip: true))!;
        (_bgLocalPosition, skipPlace) = (_bg.LocalPosition, _skipBtn.LocalPosition);
        Object.On(UiEventKind.Click, _ => OnPointerClick());
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        StopAllRoutines();
        PutBack();
        _config = (TableGuide)objs[0]!;
        var key = (string?)objs[1];
        target = Guide.GetTarget((GuideTargetType)_config.targetType, key);
        _mask.SetConfig(_config, key);
        SetTopLayer(key);
        SetTarget();
        SetNpc();
        PlaceSkip();
        StartRoutine(ShowSkip());
        MergeMainController.Instance?.SetGuideMaskActive(_config.showMergeMask);
    }

    protected override void Deactivated() => PutBack();

    /// <summary>What was pointed at may go away, also out of sight, or a window come up over it. The wait that a step teaches to skip may simply be over.</summary>
    protected override void Updated()
    {
        if (_config == null || target == null)
            return;
        var isThere = target.Exists() && target.IsActive;
        if (isThere && GuideSubSystem.IsOnScreen(target) && (UIManager.Instance.GetTopPopUp() is not { } top || top == this || target.IsBelow(top.Object)))
            return;
        target = null;
        if (!isThere && (GuideTargetType)_config.targetType is GuideTargetType.CdProductSpeedUp or GuideTargetType.BoxSpeedUp)
            Guide.FinishCurrent(isSkip: true);
        else
            Guide.TargetLost();
    }

    /// <summary>A touch on the darkness. Some steps ask for no more; the others nudge the player.</summary>
    void OnPointerClick()
    {
        if (_config is { blockAll: true })
            Guide.FinishCurrent(isSkip: false);
        else
            _bg.Get<Animator>()?.Play("shake");
    }

    void SetTopLayer(string? key)
    {
        foreach (var layer in Guide.GetTopLayers((GuideTargetType)_config!.targetType, key))
            if (layer.Exists() && layer.Get<Canvas>() == null)
                lifted.Add(layer.Add<Canvas>());
        UpdateCanvasSortOrder();
    }

    void PutBack()
    {
        foreach (var canvas in lifted)
            if (canvas.Exists())
                canvas.RemoveNow();
        lifted.Clear();
    }

    void SetTarget()
    {
        _arrowPrefab.KillTweens();
        _arrowPrefab.ActiveSelf = _config!.handsGuide == 1 && target != null;
        if (!_arrowPrefab.ActiveSelf)
            return;
        var goals = Guide.GetMoveTarget((GuideTargetType)_config.targetType);
        (_arrowLonelyHand.ActiveSelf, _arrowAnimHand.ActiveSelf) = (goals.Count == 1, goals.Count != 1);
        _arrowPrefab.LocalAngles = new(0, 0, _config.arrowAngle);
        StartRoutine(goals switch
        {
            [] => DoSelectLogic(),
            [var goal] => DoMoveLogic(goal),
            _ => DoSelectLogic(goals),
        });
    }

    /// <summary>The hand stays on the target, which may move.</summary>
    IEnumerator DoSelectLogic()
    {
        while (true)
        {
            if (_config!.isWorldPos)
                PointAt(Interface.ToWorld(Vector2.Zero));
            else if (target.Exists())
                PointAt(TutorialMask.Middle(target));
            yield return Wait.NextFrame;
        }
    }

    /// <summary>The hand drags from the target to another place, again and again.</summary>
    IEnumerator DoMoveLogic(SceneObject goal)
    {
        while (target.Exists() && goal.Exists())
        {
            PointAt(TutorialMask.Middle(goal));
            var end = _arrowPrefab.Position;
            PointAt(TutorialMask.Middle(target));
            yield return _arrowPrefab.MoveToWorld(end, SlideSeconds).Ease(Ease.SineInOut);
        }
    }

    /// <summary>The hand taps one place after the other.</summary>
    IEnumerator DoSelectLogic(IReadOnlyList<SceneObject> places)
    {
        for (var i = 0; ; i = (i + 1) % places.Count)
        {
            _arrowAnimHand.ActiveSelf = false;
            _arrowAnimHand.ActiveSelf = true;
            if (places[i].Exists())
                PointAt(TutorialMask.Middle(places[i]));
            yield return Wait.Seconds(HopSeconds);
        }
    }

    void PointAt(Vector3 place)
    {
        _arrowPrefab.Position = place;
        var offset = _config!.arrowOffset;
        _arrowPrefab.LocalPosition += new Vector3(offset.ElementAtOrDefault(0), offset.ElementAtOrDefault(1), offset.ElementAtOrDefault(2));
    }

    void SetNpc()
    {
        (_npcTips.ActiveSelf, _smallTip.ActiveSelf) = (_config!.tipType == PersonTip, _config.tipType == SmallTip);
        if (_npcTips.ActiveSelf)
            Portrait.Show(portrait, GlobalConfigManager.Instance.GetTableRole(_config.npcHeadId));
        _npcTips.LocalPosition = _smallTip.LocalPosition = PlaceOfTip();
        _bg.LocalPosition = _bgLocalPosition;
        UIRoot.Instance.FitUIPos(_bg, TopMargin, BottomMargin);
        if (_config.textGuide == "")
            return;
        _txtNpcTips.SetTerm(_config.textGuide);
        _txtSmallTip.SetTerm(_config.textGuide);
    }

    /// <summary>Above what is pointed at in the lower half of the screen, else below it, and clear of where the hand goes.</summary>
    Vector3 PlaceOfTip()
    {
        var distance = (_config!.expandMultiple > 0 ? _config.expandMultiple : 1) * _mask.GetRadius() + _npcTips.Rect!.Height;
        if (target == null)
            return new(0, distance - _npcTips.Rect.Height, 0);
        var heights = Guide.GetMoveTarget((GuideTargetType)_config.targetType).Where(goal => goal.Exists()).Prepend(target)
            .Select(place => Object.PointToLocal(TutorialMask.Middle(place)).Y).ToList();
        return new(0, heights[0] < 0 ? heights.Max() + distance : heights.Min() - distance, 0);
    }

    /// <summary>It goes below what is said, and to the other side if it would lie over what is pointed at.</summary>
    void PlaceSkip()
    {
        var said = _npcTips.ActiveSelf ? _bg : _smallTip;
        var (middle, room) = (Object.PointToLocal(TutorialMask.Middle(said)).Y, (said.Rect!.Height + _skipBtn.Rect!.Height) / 2);
        _skipBtn.LocalPosition = said.IsActive && Math.Abs(skipPlace.Y - middle) < room ? skipPlace with { Y = middle - room } : skipPlace;
        if (target != null && _skipBtn.Rect.ContainsScreenPoint(Interface.ToScreen(TutorialMask.Middle(target))))
            _skipBtn.LocalPosition *= new Vector3(-1, 1, 1);
    }

    IEnumerator ShowSkip()
    {
        var isLate = _config!.skip != 0 && _config.delaySkip;
        _skipBtn.ActiveSelf = _config.skip == 1 && !isLate;
        if (!isLate)
            yield break;
        yield return Wait.Seconds(LateSkipSeconds);
        _skipBtn.ActiveSelf = true;
    }

    public static void OpenSample()
    {
        UIManager.Instance.OpenHomeWindow(UINameConst.UIMainHome);
        var step = GlobalConfigManager.Instance.GetGuides().First(row => row.targetType == (int)GuideTargetType.PlayButton);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIGuidePortrait, step, null);
    }
}
