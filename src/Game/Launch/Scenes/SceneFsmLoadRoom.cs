using Framework;

/// <summary>Waits until the village can be shown. Loads everything anew when the game was torn down before.</summary>
public class SceneFsmLoadRoom : IFsmState
{
    const float SettleSeconds = 0.3f;

    StatusType nextSceneType;
    object?[] param = [];
    bool isUpdate;
    bool isClientInited;
    float _curTime;

    public StatusType Type => StatusType.LoadRoom;

    /// <summary>Takes the state to go to, and its arguments after a first one that only says that the village is to be shown.</summary>
    public void Enter(params object?[] objs)
    {
        (isUpdate, _curTime) = (true, 0);
        nextSceneType = (StatusType)objs[0]!;
        param = objs[1..];
        isClientInited = SceneFsm.mInstance.ClientInited;
        if (isClientInited)
        {
            TransitionLogic();
            return;
        }
        UIManager.Instance.CloseWindow(UINameConst.UILogin);
        LoadingController.ShowLoading().StartLoading();
        EventDispatcher.Instance.AddEventListener(EventEnum.LOADING_FINISH, LoadingFinish);
    }

    public void Update(float deltaTime)
    {
        if (!isUpdate || !isClientInited || nextSceneType != StatusType.Home)
            return;
        _curTime += deltaTime;
        if (_curTime < SettleSeconds)
            return;
        isUpdate = false;
        SceneFsm.mInstance.ChangeState(nextSceneType, param);
    }

    public void Exit()
    {
        Runtime.Current.Tweens.CompleteAll();
        LoadingController.HideLoading();
        UIManager.Instance.CloseWindow(UINameConst.UILogin, destroy: true);
        EventDispatcher.Instance.RemoveEventListener(EventEnum.LOADING_FINISH, LoadingFinish);
        CoroutineManager.Instance.StopAllCoroutines();
    }

    void LoadingFinish(BaseEvent e)
    {
        if (isClientInited)
            return;
        isClientInited = true;
        TransitionLogic();
    }

    void TransitionLogic()
    {
        if (nextSceneType != StatusType.Home)
        {
            SceneFsm.mInstance.ChangeState(nextSceneType, param);
            return;
        }
        if (param.Length == 0)
            return;
        param = param[1..];
        UIRoot.Instance.mWorldUIRoot.ActiveSelf = true;
        EventDispatcher.Instance.DispatchEventImmediately(EventEnum.SHOW_BUILD_BUBBLE, false);
    }
}
