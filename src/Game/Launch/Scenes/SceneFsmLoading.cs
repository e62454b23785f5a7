/// <summary>The loading screen at the start of the program.</summary>
public class SceneFsmLoading : IFsmState
{
    StatusType nextType;
    object?[] nextParms = [];

    public StatusType Type => StatusType.Loading;

    /// <summary>Takes the state to go to when all is loaded, and its arguments.</summary>
    public void Enter(params object?[] objs)
    {
        nextType = (StatusType)objs[0]!;
        nextParms = objs[1..];
        EventDispatcher.Instance.AddEventListener(EventEnum.LOADING_FINISH, LoadingFinish);
        LoadingController.ShowLoading().StartLoading();
    }

    public void Exit()
    {
        LoadingController.HideLoading();
        EventDispatcher.Instance.RemoveEventListener(EventEnum.LOADING_FINISH, LoadingFinish);
    }

    void LoadingFinish(BaseEvent e) => SceneFsm.mInstance.ChangeState(nextType, nextParms);
}
