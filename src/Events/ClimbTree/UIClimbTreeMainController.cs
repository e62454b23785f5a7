/// <summary>
/// The tallest tree. Whenever the player comes, the monkey climbs as far as the bananas carry him, and throws down what lies on
/// his way.
/// </summary>
public class UIClimbTreeMainController : EventWindow, ISampled
{
    const string Tree = "Root/Scroll View/Viewport/Content";
    const string ClimbSound = "sfx_event_climb";
    const float LevelHeight = 325, LowestPlace = -2760, CounterSide = 218;
    const float LevelSeconds = 2, ScrollSeconds = 0.5f, FirstSeconds = 0.3f, TopSeconds = 1, TourSeconds = 4, JoySeconds = 1.5f;
    const float CrouchSeconds = 0.26f, LeapSeconds = 0.4f;

    readonly List<ClimbTreeRewardItem> levels = [];
    SceneObject content = null!, counter = null!, close = null!, play = null!;
    Slider way = null!, golden = null!;
    Puppet monkey = null!;
    Routine climb = Routine.Ended;
    bool isFirst;

    static ClimbTreeModel Model => ClimbTreeModel.Instance;
    static GuideSubSystem Guide => GuideSubSystem.Instance;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    protected override void PrivateAwake()
    {
        (content, counter, monkey) = (GetItem(Tree)!, GetItem(Tree + "/SliderNum/Fill Area/Fill/Num")!, GetItem<Puppet>(Tree + "/Monkey"));
        (golden, way) = (GetItem<Slider>(Tree + "/Slider"), GetItem<Slider>(Tree + "/SliderNum"));
        golden.Maximum = way.Maximum = Model.MaxLevel;
        for (var level = 1; level <= Model.MaxLevel; level++)
            levels.Add(GetItem($"{Tree}/RewardGroup/{level}")!.GetOrAdd<ClimbTreeRewardItem>());
        close = BindEvent("Root/ButtonClose", action: _ => AnimCloseWindow())!;
        play = BindEvent("Root/Button", action: _ => Play())!;
        Guide.RegisterTarget(GuideTargetType.ClimbTreePreview, Object);
        Guide.RegisterTarget(GuideTargetType.ClimbTreeDes, Object);
        Guide.RegisterTarget(GuideTargetType.ClimbTreePlay, play, topLayer: play);
        CountDown("Root/TimeGroup/TimeText", Model.GetActivityLeftTimeString, static () => !Model.IsOpened(), () => StartRoutine(End()));
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        isFirst = !Model.Record.IsShowStartView;
        Model.Record.IsShowStartView = true;
        // Newer tables may have brought a level down to the monkey that still waits: he climbs there again.
        Model.Climb(Model.Record.UnCollectLevels is [var waiting, ..] ? Math.Min(0, Model.GetScoreOf(waiting) - 1 - Model.CurScore) : 0);
        Refresh();
        climb = StartRoutine(Climb());
        StorageManager.Instance.HoldWhile(climb);
    }

    void Refresh()
    {
        for (var i = 0; i < levels.Count; i++)
            levels[i].Init(Model.GetLevelRewards(i + 1), isReached: i < Model.CurLevel, i + 1);
        ShowScore(0);
        PutMonkey();
        content.Rect!.AnchoredPosition = PlaceOf(Model.CurLevel);
    }

    IEnumerator Climb()
    {
        if (Model.CurScore < Model.TotalScore)
        {
            SetFree(false);
            yield return Wait.Seconds(FirstSeconds);
            while (Model.CurLevel < Model.TotalLevel)
                yield return LevelUp();
            if (!Model.IsMaxLevel)
                yield return Grow(Model.TotalScore);
        }
        if (Model.IsMaxLevel)
        {
            // Then the window leaves by itself.
            yield return LookOut();
            yield break;
        }
        SetFree(true);
        if (Guide.Trigger(GuideTriggerPosition.ClimbTreePreview))
            yield return ShowTree();
        _ = Guide.Trigger(GuideTriggerPosition.ClimbTreeDes) || Guide.Trigger(GuideTriggerPosition.ClimbTreePlay);
    }

    /// <summary>The rope turns golden up to the next level, the monkey jumps there, and the tree sinks below him.</summary>
    IEnumerator LevelUp()
    {
        yield return Grow(Model.GetScoreOf(Model.CurLevel + 1));
        var (level, hasJumped) = (Model.CurLevel, false);
        // The counter would hang over what lies there, until he has thrown it down.
        way.Object.ActiveSelf = false;
        foreach (var tile in MergeTaskTipsController.Instance?.Object.GetAllBelow<MergeClimbTree>(hidden: true) ?? [])
            tile.InitUI();
        AudioManager.Instance.PlaySound(ClimbSound, loop: false);
        monkey.Events.Add(Jump);
        var jump = monkey.Play("up");
        yield return Wait.Until(() => hasJumped || jump is not { IsRunning: true });
        monkey.Events.Remove(Jump);
        PutMonkey();
        yield return content.MoveAnchoredTo(PlaceOf(level), ScrollSeconds);
        yield return levels[level - 1].PerformCollectReward();
        ShowScore(0);
        yield return jump;
        monkey.Play("idle", loops: true);

        void Jump(string what)
        {
            if (what != "start")
                return;
            hasJumped = true;
            PutMonkey();
            var leaves = GetItem<Particles>(Tree + "/Leaves");
            leaves.Object.Position = monkey.Object.Position;
            leaves.Play();
        }
    }

    /// <summary>Above the last branch is the crow's nest. He leaps into it, looks out to both sides, and is happy.</summary>
    IEnumerator LookOut()
    {
        AudioManager.Instance.PlaySound(ClimbSound, loop: false);
        content.MoveAnchoredTo(new(0, LowestPlace), ScrollSeconds);
        var look = monkey.Play("lookout");
        yield return Wait.Seconds(CrouchSeconds);
        yield return monkey.Object.MoveTo(GetItem(Tree + "/Lookout")!.LocalPosition, LeapSeconds).Ease(Ease.BackOut);
        yield return look;
        monkey.Play("happy", loops: true);
        yield return Wait.Seconds(JoySeconds);
    }

    /// <summary>A whole level takes as long as any other.</summary>
    IEnumerator Grow(int score)
    {
        var (points, climbed) = (score - Model.CurScore, 0);
        if (points < 1)
            yield break;
        var seconds = LevelSeconds * points / Model.GetLevelStageScore(Model.CurLevel);
        yield return Tweens.Run(0, points, seconds, now =>
        {
            var whole = (int)now;
            Model.Climb(whole - climbed);
            climbed = whole;
            ShowScore(now - whole);
        }).Ease(Ease.Linear).Of(this);
        Model.Climb(points - climbed);
        ShowScore(0);
    }

    /// <summary>Shows the points that the monkey has climbed, and a part of the next one.</summary>
    void ShowScore(float more)
    {
        var (level, all) = (Model.CurLevel, Model.GetLevelStageScore(Model.CurLevel));
        var done = Model.GetUpperScore(Model.CurScore, level);
        golden.Value = way.Value = level + (all > 0 ? (done + more) / all : 0);
        way.Object.ActiveSelf = !Model.IsMaxLevel;
        counter.Rect!.AnchoredPosition = counter.Rect.AnchoredPosition with { X = level % 2 == 0 ? -CounterSide : CounterSide };
        GetItem<Label>("Text", counter).Text = $"{done}/{all}";
    }

    /// <summary>From the top, where the best things lie, down to the monkey.</summary>
    IEnumerator ShowTree()
    {
        SetFree(false);
        content.Rect!.AnchoredPosition = PlaceOf(Model.MaxLevel);
        yield return Wait.Seconds(TopSeconds);
        yield return content.MoveAnchoredTo(PlaceOf(Model.CurLevel), TourSeconds).Ease(Ease.Linear);
        yield return Wait.Seconds(ScrollSeconds);
        SetFree(true);
        Guide.FinishCurrent(GuideTargetType.ClimbTreePreview);
    }

    void SetFree(bool isFree)
    {
        close.ActiveSelf = play.ActiveSelf = isFree;
        GetItem<ScrollArea>("Root/Scroll View").Enabled = isFree;
    }

    void PutMonkey() => monkey.Object.Position = GetItem($"{Tree}/RewardGroup/{Model.CurLevel}/Point")!.Position;

    static Vector2 PlaceOf(int level) => new(0, Math.Max(LowestPlace, -LevelHeight * level));

    void Play()
    {
        if (isFirst)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventMonkeyOn);
        isFirst = false;
        Guide.FinishCurrent(GuideTargetType.ClimbTreePlay);
        ToBoard();
    }

    /// <summary>The event is over: the monkey still gets where he is going.</summary>
    IEnumerator End()
    {
        GetItem("Root/TimeGroup")!.ActiveSelf = false;
        yield return climb;
        AnimCloseWindow();
    }

    public static void OpenSample()
    {
        ClimbTreeSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIClimbTreeMain);
    }
}
