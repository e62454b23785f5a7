namespace TMatch;

/// <summary>The player is on the deck, in a level.</summary>
public sealed class StateTMatch : FerryPlace
{
    readonly EventListeners events = new(EventDispatcher.Instance);
    FsmParamTMatch? fsmParamTMatch;
    TMatchSystem? tMatchSystem;

    public override StatusType Type => StatusType.TripleMatch;

    /// <summary>Takes an <see cref="FsmParamTMatch"/>.</summary>
    public override void Enter(params object?[] objs)
    {
        fsmParamTMatch = objs[0] as FsmParamTMatch ?? throw new ArgumentException("A level needs its number and its heap.", nameof(objs));
        tMatchSystem = new();
        tMatchSystem.Enter(fsmParamTMatch);
        UIViewSystem.Instance.Open<UITMatchMainController>();
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmLevelStart, $"{fsmParamTMatch.level}");
        events.Add(EventEnum.TMATCH_GAME_TRY_AGAIN, _ => SceneFsm.mInstance.ChangeStateForce(Type, fsmParamTMatch));
        AudioSysManager.Instance.PlayMusic("Level_bgm_01");
        if (fsmParamTMatch.level > 1)
            AudioSysManager.Instance.PlaySound("Yx_Level_item");
    }

    public override void Update(float deltaTime) => tMatchSystem?.Update(deltaTime);
    public override void LateUpdate(float deltaTime) => tMatchSystem?.LateUpdate(deltaTime);

    public override void Exit()
    {
        events.Clear();
        tMatchSystem?.Exit();
        tMatchSystem = null;
        UIViewSystem.Instance.CloseAll();
    }
}
