namespace TMatch;

/// <summary>The player is on the deck, in a level.</summary>
public sealed class StateTMatch : IFsmState
{
    readonly EventListeners events = new(EventDispatcher.Instance);
    FsmParamTMatch? fsmParamTMatch;
    TMatchSystem? tMatchSystem;

    public StatusType Type => StatusType.TripleMatch;
    public bool ShowsVillage => false;

    /// <summary>Takes an <see cref="FsmParamTMatch"/>.</summary>
    public void Enter(params object?[] objs)
    {
        fsmParamTMatch = objs[0] as FsmParamTMatch ?? throw new ArgumentException("A level needs its number and its heap.", nameof(objs));
        UIViewSystem.Instance.Open<UITMatchMainController>();
        tMatchSystem = new();
        tMatchSystem.Enter(fsmParamTMatch);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmLevelStart, $"{fsmParamTMatch.level}");
        events.Add(EventEnum.TMATCH_GAME_TRY_AGAIN, _ => SceneFsm.mInstance.ChangeStateForce(Type, fsmParamTMatch));
        AudioSysManager.Instance.PlayMusic("Level_bgm_01");
        if (fsmParamTMatch.level > 1)
            AudioSysManager.Instance.PlaySound("Yx_Level_item");
    }

    public void Update(float deltaTime) => tMatchSystem?.Update(deltaTime);
    public void LateUpdate(float deltaTime) => tMatchSystem?.LateUpdate(deltaTime);

    public void Exit()
    {
        events.Clear();
        tMatchSystem?.Exit();
        tMatchSystem = null;
        UIViewSystem.Instance.CloseAll();
    }

    /// <summary>What lies over the ferry's windows comes first. Nothing here leads out of the program.</summary>
    public bool OnBack()
    {
        _ = global::UIManager.Instance.Back() || UIManager.Instance.Back();
        return true;
    }
}
