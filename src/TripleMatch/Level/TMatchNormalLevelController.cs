namespace TMatch;

/// <summary>Runs one level: begins it, and settles it once, as won or as lost.</summary>
public sealed class TMatchNormalLevelController : SubSystem, IInitable, TMatchLevelController
{
    /// <summary>Why a level was lost.</summary>
    public const uint NoTime = 1, NoRoom = 2, Quit = 3;

    /// <summary>A breath between the last set and the stars.</summary>
    const int WinWait = 850;

    const int Life = (int)ResourceId.TMEnergy;

    /// <summary>What asks the player whether he goes on. Nobody needs the answer once the level is settled.</summary>
    static readonly Type[] questions = [typeof(UITMatchTimeOutController), typeof(UITMatchSpaceOutController), typeof(UITMatchLevelPauseController), typeof(UITMatchLevelInterruptController)];

    /// <summary>The levels that others want to hear of when they are won.</summary>
    static readonly int[] milestones = [30, 40, 50, 70, 100, 150, 200, 300];

    readonly EventListeners events = new(EventDispatcher.Instance);

    public TMatchLevelData LevelData { get; } = new();
    public TMatchLevelStateData LevelStateData { get; } = new();

    /// <summary>The last wanted thing is on its way to the bench, or there: the level is as good as won.</summary>
    static bool IsAllFound => UIViewSystem.Instance.Get<UITMatchMainController>() is { Tasks.Count: 0 };

    public void Init()
    {
        LevelData.Init();
        events.Add(EventEnum.POPUP_OPEN, _ => LevelStateData.pause = UIViewSystem.Instance.HasPopup());
        events.Add(EventEnum.POPUP_CLOSE, _ => LevelStateData.pause = UIViewSystem.Instance.HasPopup());
        events.Add(EventEnum.TMATCH_GAME_TARGET_FINISH, _ => OnWin());
        events.Add(EventEnum.TMATCH_GAME_TIMEOUT, _ =>
        {
            // A clock may have come in the same frame.
            if (LevelData.LastTimes <= 0)
                Offer<UITMatchTimeOutController>(new UitMatchTimeOutViewParam(), NoTime);
        });
        events.Add(EventEnum.TMATCH_GAME_SPACEOUT, _ => Offer<UITMatchSpaceOutController>(new UitMatchSpaceOutViewParam(), NoRoom));
    }

    public void Release()
    {
        LevelData.Release();
        events.Clear();
    }

    public void Build(FsmParamTMatch enterParam)
    {
        (LevelData.level, LevelData.layoutCfg) = (enterParam.level, enterParam.layoutCfg);
        LevelData.LastTimes = enterParam.layoutCfg.levelTimes;
        LevelReport.Enter(enterParam.level, enterParam.layoutCfg);
        foreach (var state in (TMatchBaseState[])[new TMatchPrepareState(), new TMatchCreateState(), new TMatchPlayState(), new TMatchFinishState(), new TMatchDestoryState()])
            TMatchStateSystem.Instance.RegisterState(state);
        EventDispatcher.Instance.DispatchEvent(new TMatchGameChangeStateEvent(TMatchStateType.Prepare, new TMatchPrepareStateParam(enterParam)));
        // Every try counts as a failure until it is won.
        Saved.TMatch.MainLevelFailCnt++;
        EnergyModel.Instance.NoteEnterGame();
        if (!EnergyModel.Instance.IsEnergyUnlimited())
            ItemModel.Instance.Cost(Life, 1, new(ItemChangeReason.PlayLevelTm) { data1 = $"{enterParam.level}" });
    }

    public void OnWin()
    {
        if (Settle())
            Win().WrapErrors();
    }

    public void OnFail(uint failReason)
    {
        if (!Settle())
            return;
        if (failReason != Quit)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmLevelEnd, "0");
        UIViewSystem.Instance.Open<UITMatchFailController>();
        EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_FAIL);
        LevelReport.End(LevelData, failReason == Quit ? "quit" : "fail", failReason);
    }

    public void Abandon()
    {
        if (!Settle())
            return;
        if (!EnergyModel.Instance.GetEnterGameIsUnlimitedState())
            ReturnLife();
        TMatchModel.LeaveLevel();
    }

    async Task Win()
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmLevelEnd, "1");
        LevelData.win = true;
        LevelReport.End(LevelData, "pass");
        if (milestones.Contains(LevelData.level))
            GameBIManager.onThirdPartyTracking($"GAME_EVENT_PASS_LV{LevelData.level}");
        TMatchModel.Instance.MainLevelFinish();
        ReturnLife();
        TMatchModel.KeepResult(LevelData);
        EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_WIN);
        if (await DelayCareDestory(WinWait))
            UIViewSystem.Instance.Open<UITMatchWinController>();
    }

    /// <summary>Offers to go on for coins. Who declines has lost. Of two things that fill the bench together each asks for it.</summary>
    void Offer<T>(ReviveParam param, uint failReason) where T : ReviveWindow
    {
        if (LevelData.isSettlement || IsAllFound || UIViewSystem.Instance.Get<T>() != null)
            return;
        param.handleClick = goesOn =>
        {
            if (!goesOn)
                OnFail(failReason);
        };
        UIViewSystem.Instance.Open<T>(param);
    }

    /// <summary>False if the level was settled before.</summary>
    bool Settle()
    {
        if (LevelData.isSettlement)
            return false;
        LevelData.isSettlement = true;
        foreach (var window in questions)
            UIViewSystem.Instance.Close(window);
        return true;
    }

    static void ReturnLife()
    {
        if (!ItemModel.Instance.IsNumMax(Life))
            ItemModel.Instance.Add(Life, 1, new(ItemChangeReason.Debug));
    }
}
