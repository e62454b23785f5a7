/// <summary>
/// The fair: a way of levels with something for everybody and something for who has a ticket, and below it the tasks that lead
/// along it. New points fly into the bar, and then the player moves on along the way.
/// </summary>
public class UIBattlePassMainController : EventWindow, IPopsUp, IPopsUpAtNewLevel, ISampled
{
    const float RowHeight = 230;
    const int RowsInSight = 3, MostIcons = 10;

    /// <summary>So far do a row's buttons reach beyond its end.</summary>
    const float Overhang = 34;
    const float BarSeconds = 1, PauseSeconds = 0.4f, LevelSeconds = 0.5f, FlySeconds = 0.3f, BetweenIcons = 0.1f, TipSeconds = 0.8f;

    readonly EventListeners events = new();
    readonly List<BattlePassItem> _battlePassItems = [];
    SceneObject _contentRect = null!, _rewardIcon = null!, tips = null!;
    Slider _totalSlider = null!, _bottomSlider = null!;
    Label _bottomSliderText = null!;
    Routine show = Routine.Ended;

    static BattlePassModel Model => BattlePassModel.Instance;
    static BattlePassTaskModel Tasks => BattlePassTaskModel.Instance;
    static GuideSubSystem Guide => GuideSubSystem.Instance;

    /// <summary>The fair comes up by itself, the first time with an announcement.</summary>
    public static bool CanShowUI()
    {
        var window = Model.IsShowStart ? UINameConst.UIBattlePassMain : UINameConst.UIPopupBattlePassStart;
        if (!Model.IsOpened())
            return false;
        UIManager.Instance.OpenHomeWindow(window);
        return true;
    }

    /// <summary>The fair also comes up with the player's new level, if that is the one that opens it.</summary>
    public static bool CanShowUILevelUp() =>
        ExperenceModel.Instance.GetLevel() == Model.Unlock.Needed && CanShowUI();

    protected override void PrivateAwake()
    {
        Model.RecordShowStart();
        (_contentRect, tips) = (GetItem("Root/MiddleGroup/Viewport/Content")!, GetItem("Root/MiddleGroup/Viewport/Content/Tips")!);
        (_totalSlider, _bottomSlider) = (GetItem<Slider>("Slider", _contentRect), GetItem<Slider>("Root/BottomGroup/Slider"));
        (_bottomSliderText, _rewardIcon) = (GetItem<Label>("Text", _bottomSlider.Object), GetItem("Root/BottomGroup/Icon")!);
        var ticket = BindClick("Root/TitleGroup/Vip", _ => OnPurchase())!;
        MakeLevels();
        Guide.RegisterTarget(GuideTargetType.Bp_Pay, ticket);
        Guide.RegisterTarget(GuideTargetType.Bp_PayButton, ticket, topLayer: [ticket]);
        Guide.RegisterTarget(GuideTargetType.Bp_Task, GetItem("Root/BottomGroup/Tasks")!);
        events.Add(EventEnum.BATTLE_PASS_PURCHASE, _ => UpdateUI());
        events.Add(EventEnum.BATTLE_PASS_REFRESH, _ => UpdateTaskUI());
        events.Add(EventEnum.REWARD_POPUP, _ =>
        {
            // Windows that explain a thing are told of in the same way.
            if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupReward) != null)
                ShowPurse();
        });
        events.Add<BattlePassScored>(scored => UpdateStore(scored.Score));
        UpdateUI();
        UpdateTaskUI();
        Repeat(nameof(UpdateActivityTime), 0, 1, UpdateActivityTime);
    }

    /// <summary>Takes where the player came from: nothing from home, 2 from the board.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpMainPop, $"{objs.ElementAtOrDefault(0) ?? 1}");
        UIPopupBattlePassRefreshController.ReissueCache();
        StartRoutine(GuideLogic());
    }

    public override void AnimCloseWindow(Action? closeCall = null)
    {
        if (!IsClosing)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpMainClose);
        base.AnimCloseWindow(closeCall);
    }

    protected override void OnReloadWindow() => UpdateUI();

    /// <summary>Something is on its way to the purse, or laid out.</summary>
    internal void ShowPurse() => ShowPurse("Root/Title", "Root/TitleGroup/ButtonClose");

    protected override void Destroyed() => events.Clear();

    /// <summary>Shows the tasks that are still to do, and the challenge that follows them.</summary>
    public void UpdateTaskUI()
    {
        if (Tasks.battlePassTask is not { } tasks)
            return;
        var daily = tasks.DailyTask.TaskInfos.FindAll(static task => !(task.IsComplete && task.IsShow));
        var challenge = tasks.ChallengeTask.TaskInfos.Find(static task => !(task.IsComplete && task.IsShow));
        List<StorageBattlePassTaskInfo> shown = [.. daily, .. challenge == null ? [] : (ReadOnlySpan<StorageBattlePassTaskInfo>)[challenge], .. tasks.FixationTask.TaskInfos];
        GetItem("Root/BottomGroup/Tasks")!.ShowRows(shown, (card, task) => BattlePassTaskView.Show(card, task, isLocked: task == challenge && daily.Count > 0));
    }

    /// <summary>Rows have their fixed places, so that the way can be moved to any of them at once.</summary>
    void MakeLevels()
    {
        var levels = Model.storageBattlePass?.Reward.ToList() ?? [];
        var model = GetItem("Reward", _contentRect)!;
        _contentRect.Rect!.Height = levels.Count * RowHeight + Overhang;
        _totalSlider.Object.Rect!.Height = levels.Count * RowHeight;
        _totalSlider.Maximum = levels.Count;
        foreach (var level in levels)
        {
            var row = model.Copy(_contentRect).GetOrAdd<BattlePassItem>();
            row.Object.Rect!.AnchoredPosition = new(0, -_battlePassItems.Count * RowHeight);
            row.Object.ActiveSelf = true;
            row.InitData(level, ShowTip);
            _battlePassItems.Add(row);
        }
        tips.PutLast();
    }

    /// <summary>Shows everything as it is, whatever was moving.</summary>
    void UpdateUI()
    {
        var stage = Model.StageAt(Model.CurScoreRatio);
        StopMoving();
        _battlePassItems.ForEach(static row => row.UpdateUI());
        ShowBar(stage);
        _totalSlider.Value = stage.Reached;
        _contentRect.Rect!.AnchoredPosition = PlaceOf(stage);
        GetItem("Root/TitleGroup/Vip/Finish")!.ActiveSelf = Model.IsPurchase();
        GetItem<Button>("Root/TitleGroup/Vip").Enabled = !Model.IsPurchase();
    }

    void StopMoving()
    {
        show.Stop();
        _totalSlider.KillTweens();
        _bottomSlider.KillTweens();
        _contentRect.KillTweens();
    }

    /// <summary>The level that the player is working on stands third, and nothing is seen beyond the ends of the way.</summary>
    Vector2 PlaceOf(BattlePassStage stage) => new(0, RowHeight * FirstInSight(stage) + (stage.IsEnd ? Overhang : 0));

    int FirstInSight(BattlePassStage stage) => Math.Clamp(stage.Reached + 1 - RowsInSight, 0, Math.Max(0, _battlePassItems.Count - RowsInSight));

    void ShowBar(BattlePassStage stage)
    {
        ShowDone(stage, stage.Done);
        GetItem<Label>("Root/BottomGroup/LV/Text").Text = $"{Math.Min(stage.Reached + 1, _battlePassItems.Count)}";
        if (stage.IsEnd)
            _bottomSliderText.Text = LocalizationManager.Instance.GetLocalizedString("UI_common_max");
    }

    void ShowDone(BattlePassStage stage, float done)
    {
        _bottomSlider.Value = stage.IsEnd ? 1 : done / stage.All;
        _bottomSliderText.Text = $"{(int)done}/{stage.All}";
    }

    /// <summary>Medals fly into the bar. When the last one has arrived, the bar fills, and then the way moves on.</summary>
    void UpdateStore(int score)
    {
        var icons = Math.Min(score, MostIcons);
        for (var i = 0; i < icons; i++)
        {
            var isLast = i == icons - 1;
            FlyGameObjectManager.Instance.FlyObject(_rewardIcon, Vector3.Zero, _rewardIcon.Position, showEffect: true, FlySeconds, BetweenIcons * i, () =>
            {
                if (!this.Exists() || !IsActive)
                    return;
                FlyGameObjectManager.Instance.PlayHintStarsEffect(_rewardIcon.Position);
                ShakeManager.Instance.ShakeLight();
                if (!isLast)
                    return;
                StopMoving();
                show = StartRoutine(ShowScore(score));
            });
        }
    }

    IEnumerator ShowScore(int score)
    {
        var (from, to) = (Model.StageAt(Model.CurScoreRatio - score), Model.StageAt(Model.CurScoreRatio));
        if (!from.IsEnd && to.Reached > from.Reached)
        {
            yield return FillBar(from, from.All);
            from = to with { Done = 0 };
            ShowBar(from);
            yield return Wait.Seconds(PauseSeconds);
        }
        if (!to.IsEnd)
            yield return FillBar(from, to.Done);
        ShowBar(to);
        var (passed, seconds) = ((int)_totalSlider.Value, LevelSeconds * (to.Reached - _totalSlider.Value));
        _contentRect.MoveAnchoredTo(PlaceOf(to), seconds);
        yield return Tweens.Run(_totalSlider.Value, to.Reached, seconds, at =>
        {
            _totalSlider.Value = at;
            while (passed < (int)at)
                _battlePassItems[passed++].UpdateUI();
        }).Of(_totalSlider);
    }

    Tween FillBar(BattlePassStage stage, int done) => Tweens.Run(stage.Done, done, BarSeconds, now => ShowDone(stage, now)).Of(_bottomSlider);

    void ShowTip(SceneObject side, string text)
    {
        if (tips.ActiveSelf)
            return;
        GetItem<Label>("Text", tips).Text = LocalizationManager.Instance.GetLocalizedString(text);
        tips.Position = side.Position;
        tips.ActiveSelf = true;
        After(TipSeconds, () => tips.ActiveSelf = false);
    }

    void OnPurchase()
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpMainBuy);
        Guide.FinishCurrent(GuideTargetType.Bp_PayButton);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassBuy);
    }

    /// <summary>What there is to learn waits until the player has taken the points of finished tasks, and the way has moved on with them.</summary>
    IEnumerator GuideLogic()
    {
        yield return Wait.FrameEnd;
        foreach (var window in (string[])[UINameConst.UIPopupBattlePassRefresh, UINameConst.UIBattlePassReward])
            while (UIManager.Instance.GetOpenedWindowByPath(window) != null)
                yield return Wait.FrameEnd;
        while (_totalSlider.Value < Model.StageAt(Model.CurScoreRatio).Reached)
            yield return Wait.FrameEnd;
        if (_battlePassItems.ElementAtOrDefault(FirstInSight(Model.StageAt(Model.CurScoreRatio)) + 1) is { } middle)
            Guide.RegisterTarget(GuideTargetType.Bp_Reward, middle.Object);
        Guide.Trigger(GuideTriggerPosition.Bp_Reward);
        Guide.Trigger(GuideTriggerPosition.Bp_Task);
        Guide.Trigger(GuideTriggerPosition.Bp_Pay);
        Guide.Trigger(GuideTriggerPosition.Bp_PayButton);
    }

    void UpdateActivityTime()
    {
        if (!Model.IsOpened())
        {
            AnimCloseWindow(static () => UIPopupBattlePassEndController.Tell(isExpected: true));
            return;
        }
        // Midnight has come while the player is here.
        if (UIManager.Instance.GetTopPopUp() == this)
            UIPopupBattlePassRefreshController.CanShowUI();
        GetItem<Label>("Root/TitleGroup/TimeGroup/TimeText").Text = Model.GetActivityLeftTimeString();
        GetItem<Label>("Root/BottomGroup/Tomorrow/TimeGroup/TimeText").Text = Tasks.GetActiveTime();
    }

    public static void OpenSample()
    {
        SeasonSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassMain);
    }
}
