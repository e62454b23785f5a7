/// <summary>Waits until the village is there. Loads everything anew when the game was torn down before.</summary>
public class SceneFsmLoadRoom : IFsmState
{
    const float SettleSeconds = 0.3f;

    /// <summary>Pictures that take longer come while the village is seen.</summary>
    const double LongestWait = 2;

    StatusType nextSceneType;
    object?[] param = [];

    /// <summary>Seconds for which the village has been there; null while nobody waits for it.</summary>
    float? settled;

    /// <summary>When it is seen at the latest; null once it is.</summary>
    double? latest;

    public StatusType Type => StatusType.LoadRoom;

    /// <summary>Takes the state to go to, and its arguments after a first one that only says that the village is to be shown.</summary>
    public void Enter(params object?[] objs)
    {
        nextSceneType = (StatusType)objs[0]!;
        param = objs[1..];
        if (SceneFsm.mInstance.ClientInited)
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
        if (settled == null || !DecoManager.Instance.IsWorldReady)
            return;
        settled += deltaTime;
        if (latest != null)
        {
            if (Time.RealSeconds >= latest || !DynamicMapManager.Instance.IsLoading && !Runtime.Current.Assets.AreTexturesComing())
                ShowVillage();
            return;
        }
        if (settled < SettleSeconds)
            return;
        settled = null;
        SceneFsm.mInstance.ChangeState(StatusType.Home, param[1..]);
    }

    public void Exit()
    {
        Runtime.Current.Tweens.CompleteAll();
        // Loading leaves much behind.
        Runtime.Current.Shell.ClearMemory();
        LoadingController.HideLoading();
        UIManager.Instance.CloseWindow(UINameConst.UILogin, destroy: true);
        EventDispatcher.Instance.RemoveEventListener(EventEnum.LOADING_FINISH, LoadingFinish);
        CoroutineManager.Instance.StopAllCoroutines();
    }

    void LoadingFinish(BaseEvent e)
    {
        EventDispatcher.Instance.RemoveEventListener(EventEnum.LOADING_FINISH, LoadingFinish);
        TransitionLogic();
    }

    /// <summary>The village's pictures are made ready and it gets a moment to settle; any other state comes at once.</summary>
    void TransitionLogic()
    {
        if (nextSceneType != StatusType.Home)
        {
            SceneFsm.mInstance.ChangeState(nextSceneType, param);
            return;
        }
        DecoManager.Instance.EnableUpdate = DecoSceneRoot.Instance.IsSeen = true;
        (settled, latest) = (0, Time.RealSeconds + LongestWait);
    }

    void ShowVillage()
    {
        latest = null;
        UIRoot.Instance.mWorldUIRoot.ActiveSelf = DecoSceneRoot.Instance.mSceneCamera.Object.ActiveSelf = true;
        EventDispatcher.Instance.DispatchEventImmediately(new BuildBubblesShown(false));
    }
}
