namespace TMatch;

/// <summary>Tells that nothing more is played.</summary>
public sealed class TMatchFinishState : TMatchBaseState
{
    public TMatchStateType Type => TMatchStateType.Finish;

    public Task Enter(TMatchStateParam param)
    {
        EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_FINISH);
        EventDispatcher.Instance.DispatchEvent(new TMatchGameChangeStateEvent(TMatchStateType.Destory, param));
        return Task.CompletedTask;
    }
}

/// <summary>Rests until the player leaves.</summary>
public sealed class TMatchDestoryState : TMatchBaseState
{
    public TMatchStateType Type => TMatchStateType.Destory;

    public Task Enter(TMatchStateParam param) => Task.CompletedTask;
}
