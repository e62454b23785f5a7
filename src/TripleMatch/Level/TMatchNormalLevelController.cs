namespace TMatch;

/// <summary>Runs one level: begins it, and settles it once, as won or as lost.</summary>
public sealed class TMatchNormalLevelController : SubSystem, IInitable, TMatchLevelController
{
    /// <summary>A breath between the last set and the stars.</summary>
    const int WinWait = 850;

    readonly EventListeners events = new(EventDispatcher.Instance);

    public TMatchLevelData LevelData { get; } = new();
    public TMatchLevelStateData LevelStateData { get; } = new();

    public void Init()
    {
        LevelData.Init();
        events.Add(EventEnum.POPUP_OPEN, _ => LevelStateData.pause = UIViewSystem.Instance.HasPopup());
        events.Add(EventEnum.POPUP_CLOSE, _ => LevelStateData.pause = UIViewSystem.Instance.HasPopup());
        events.Add(EventEnum.TMATCH_GAME_TARGET_FINISH, _ => OnWin());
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
        foreach (var state in (TMatchBaseState[])[new TMatchPrepareState(), new TMatchCreateState(), new TMatchPlayState(), new TMatchFinishState(), new TMatchDestoryState()])
            TMatchStateSystem.Instance.RegisterState(state);
        EventDispatcher.Instance.DispatchEvent(new TMatchGameChangeStateEvent(TMatchStateType.Prepare, new TMatchPrepareStateParam(enterParam)));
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
        EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_FAIL);
    }

    public void Abandon()
    {
        if (Settle())
            SceneFsm.mInstance.ExitTM();
    }

    async Task Win()
    {
        LevelData.win = true;
        EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_WIN);
        if (await DelayCareDestory(WinWait))
            UIViewSystem.Instance.Open<UITMatchWinController>();
    }

    /// <summary>False if the level was settled before.</summary>
    bool Settle()
    {
        var isFirst = !LevelData.isSettlement;
        LevelData.isSettlement = true;
        return isFirst;
    }
}
