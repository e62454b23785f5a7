namespace TMatch;

/// <summary>The player is on the landing.</summary>
public sealed class StateTMatchEntry : FerryPlace
{
    public override StatusType Type => StatusType.TripleMatchEntry;

    /// <summary>Takes an <see cref="FsmParamTMatchEntry"/>, or nothing.</summary>
    public override void Enter(params object?[] objs)
    {
        var result = objs is [FsmParamTMatchEntry from, ..] && from.FromStateType == StatusType.TripleMatch ? from.lastMatchLevelData : TMatchModel.KeptResult();
        UIViewSystem.Instance.Open<UILobbyView>();
        LobbyTaskSystem.Instance.Star(result);
        AudioSysManager.Instance.PlayMusic("Home_bgm_03");
    }

    public override void Exit()
    {
        FlySystem.Instance.CompleteAll();
        UIViewSystem.Instance.CloseAll();
    }
}
