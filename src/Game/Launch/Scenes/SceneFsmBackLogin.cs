/// <summary>Tears the running game down, whatever it was doing, and shows the login again.</summary>
public class SceneFsmBackLogin : IFsmState
{
    public StatusType Type => StatusType.BackLogin;

    public void Enter(params object?[] objs)
    {
        SceneFsm.mInstance.ClientLogin = false;
        CoroutineManager.Instance.StopAllCoroutines();
        AudioMusicLogic.Instance.StopMusic();
        Runtime.Current.Tweens.CompleteAll();
        UIManager.Instance.ClearAllWindows();
        ResourcesManager.Instance.UnLoadAllCache();
        DownloadManager.Instance.AbortAllDownloadTask();
        LoadingController.HideLoading();
        Features.Forget();
        UIManager.Instance.OpenHomeWindow(UINameConst.UILogin);
        AudioMusicLogic.Instance.PlayMusic(isRest: true);
        UIManager.Instance.SetCanvasGroupAlpha(true, false);
        TakeInput();
    }

    public void Exit() => Runtime.Current.Tweens.CompleteAll();

    /// <summary>Whoever had switched touches off is gone now and will not switch them on.</summary>
    static void TakeInput()
    {
        UIRoot.Instance.EnableEventSystem = true;
        UIRoot.Instance.EnableTouch(true);
        UIRoot.Instance.RemoveTouchBlock();
    }
}
