namespace TMatch;

/// <summary>The bottle post on the landing. What a level brings arrives here, and what that is worth is paid from here.</summary>
public sealed class WeeklyChallengeGateView : UIView
{
    const float MoveSeconds = 0.3f, Place = -171, Away = 171, DimAlpha = 0.6f;
    const long WeekMilliseconds = 604_800_000;

    readonly EventListeners events = new(EventDispatcher.Instance);
    [ComponentBinder("Lock/Text")] LocalizeText lockText = null!;
    [ComponentBinder("Play/TaskSlider")] SceneObject taskSlider = null!;
    [ComponentBinder("Offline")] SceneObject offline = null!;
    WeeklyChallengeProgressView? progress;
    LocalizeText? countDownText;

    /// <summary>The bottles of the last level are on their way.</summary>
    Task adding = Task.CompletedTask;

    /// <summary>What the gate shows, each by the part of this name.</summary>
    public enum StateType { Lock, UnOpen, Play, Finish }

    public StateType State { get; private set; }

    /// <summary>The server has announced it, so that bottles can be counted.</summary>
    public bool IsThere { get; private set; }

    protected override bool IsChildView => true;

    static WeeklyChallengeController Controller => WeeklyChallengeController.Instance;
    static WeeklyChallengeModel Week => Controller.model;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        Controller.Look();
        UpdateActivity();
        Repeat(nameof(UpdateActivity), 1, 1, () =>
        {
            var wasThere = IsThere;
            UpdateActivity();
            if (IsThere && !wasThere && LobbyTaskSystem.Instance.CountLateBottles())
                PayLater().WrapErrors();
        });
    }

    protected override void OnViewDestroy()
    {
        events.Clear();
        base.OnViewDestroy();
    }

    /// <summary>Opens the week by itself, once. The landing waits until it is closed.</summary>
    public bool TryOpenView()
    {
        if (!IsThere || State != StateType.Play || !Week.TryPopUp())
            return false;
        UIViewSystem.Instance.Open<WeeklyChallengeView>();
        return true;
    }

    /// <summary>Pays the steps that are full, also if the program ended before it could. The landing waits until the player has seen it.</summary>
    public bool TryPay()
    {
        if (!IsThere || State != StateType.Play || Week.GetCurLevelProgress() < 1)
            return false;
        Pay().WrapErrors();
        return true;
    }

    /// <summary>Takes bottles as if a level had brought them. None of them let it show, and pay, what the save says now.</summary>
    public async Task Bring(int bottles)
    {
        if (!IsThere || State != StateType.Play)
            return;
        await Add(bottles);
        if (this.Exists())
            TryPay();
    }

    /// <summary>It is there while the server announces it, and gets all it needs when it first shows.</summary>
    void UpdateActivity()
    {
        Object.ActiveSelf = global::WeeklyChallengeModel.Instance.IsOpened();
        countDownText?.SetText(Week.GetCurWeekLeftTimeString());
        if (IsThere || !Object.ActiveSelf)
            return;
        IsThere = true;
        StateReset();
        events.Add(EventEnum.WeeklyChallengeStateReset, _ => StateReset());
        events.Add<LobbyMainShowStateEvent>(shown => Object.MoveAnchoredTo(Object.Rect!.AnchoredPosition with { Y = shown.enable ? Place : Away }, MoveSeconds));
        events.Add<TMatchResultExecuteEvent>(result =>
        {
            if (result.ExecuteType == TMatchResultExecuteType.WeeklyChallenge)
                Take(result.LevelData);
        });
    }

    void StateReset()
    {
        State = !Week.IsUnlock(isDependentActivity: false) ? StateType.Lock
            : !Week.HasBegun || !WeeklyChallengeController.IsOpen() ? StateType.UnOpen
            : Week.IsClaimedAll() ? StateType.Finish : StateType.Play;
        foreach (var look in Enum.GetValues<StateType>())
            Object.Find($"{look}")!.ActiveSelf = look == State;
        offline.ActiveSelf = !Controller.alreadySyncWithServer;
        Object.GetOrAdd<Group>().Alpha = Controller.alreadySyncWithServer ? 1 : DimAlpha;
        lockText.SetTerm("UI_weekchallenge_2", WeeklyChallengeModel.Unlock);
        countDownText = Object.Find($"{State}/TimeGroup/Text")?.Get<LocalizeText>();
        countDownText?.SetText(Week.GetCurWeekLeftTimeString());
        if (State != StateType.Play)
            return;
        if (progress == null)
            progress = AddChildView<WeeklyChallengeProgressView>(taskSlider);
        else
            progress.Refresh();
    }

    void Take(TMatchLevelData level)
    {
        var bottles = level.win && State == StateType.Play ? Controller.CollectCnt(level.tripleItems) : 0;
        if (bottles > 0)
            (adding = Add(bottles)).WrapErrors();
        else
            LobbyTaskSystem.Instance.FinishCurrentTask();
    }

    /// <summary>The landing has gone on without these bottles.</summary>
    async Task PayLater()
    {
        await adding;
        if (this.Exists())
            TryPay();
    }

    /// <summary>The bottles are the player's at once, and then fly to where they are counted.</summary>
    async Task Add(int bottles)
    {
        var before = Week.GetCurLevelCollectNum();
        Week.AddBottles(bottles);
        await Wait.ForCall(arrived => FlySystem.Instance.FlyItem(Week.GetCurWeeklyChallengeCfg()!.collectItemId, bottles, FlySystem.Instance.LevelButton!.Position, progress!.Goal, arrived));
        if (!this.Exists())
            return;
        await progress!.MoveFrom(before);
        LobbyTaskSystem.Instance.FinishCurrentTask();
    }

    /// <summary>One step after the other. Each is paid before the player sees it.</summary>
    async Task Pay()
    {
        while (this.Exists() && Week.GetCurLevelProgress() >= 1)
        {
            var step = Week.GetCurLevelReward()!;
            Week.Claim();
            progress!.Reward.ActiveSelf = false;
            await Wait.ForCall(seen => UIViewSystem.Instance.Open<WeeklyChallengeGetRewardView>(new WeeklyChallengeGetRewardViewParam
            {
                curItem = Week.Show(step),
                nextItem = Week.GetCurLevelReward() is { } next ? Week.Show(next) : null,
                src = progress.Reward,
                finish = seen,
            }));
            if (!this.Exists())
                return;
            progress.Reward.ActiveSelf = true;
            StateReset();
            if (State == StateType.Play)
                await progress.MoveFrom(0);
        }
        LobbyTaskSystem.Instance.FinishCurrentTask();
    }

    [ComponentBinder("GateButton")]
    internal void GeteOnClick()
    {
        AudioManager.Instance.PlayBtnTap();
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventChallengeChestClickTm);
        var now = (long)APIManager.Instance.GetServerTime();
        if (State == StateType.Play)
            UIViewSystem.Instance.Open<WeeklyChallengeView>();
        else if (State != StateType.UnOpen)
            UIViewSystem.Instance.Open<WeeklyChallengeLockView>(new WeeklyChallengeViewParam
            {
                expectWeekId = TMatchConfigManager.Instance.GetSuitableWeekId(State == StateType.Lock ? now : now + WeekMilliseconds),
                disableUnlockText = State == StateType.Finish,
            });
    }
}
