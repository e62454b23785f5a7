/*
 * Shows a waiting window that closes itself when its time is up and then tells the caller. Open
 * starts or restarts the wait, Updated counts it down in each frame, and WaitingManager passes
 * calls on and can end the wait early.
 */
namespace TMatch;

/// <summary>Keeps the player waiting for something, but not for ever.</summary>
public sealed class UIWaitingController : UIWindow
{
    /// <summary>
    /// Seconds left. Opened with 0 or less, the window has no limit and stays until it is closed.
    /// </summary>
    float timeout;
    Action? onTimeout;

    public override UIWindowLayer WindowLayer => UIWindowLayer.Waiting;

    /// <param name="timeOut">The longest wait, in seconds.</param>
    /// <param name="delay">For so long nothing is seen of it.</param>
    public static void Open(float timeOut, float delay = 0, Action? callback = null)
    {
        // An open window is used again, so a second call replaces both the time left and the
        // callback of the first.
        if (UIManager.Instance.GetOpenedWindow<UIWaitingController>() is not { } window)
            window = UIManager.Instance.OpenWindow<UIWaitingController>("Basic/UIWaiting")!;
        (window.timeout, window.onTimeout) = (timeOut, callback);
        var picture = window.GetItem("image")!;
        picture.ActiveSelf = delay <= 0;
        if (delay > 0)
            window.After(delay, () => picture.ActiveSelf = true);
    }

    protected override void PrivateAwake() => isPlayDefaultOpenAudio = isPlayDefaultCloseAudio = false;

    /// <summary>
    /// Left empty so that the back button does not end the wait.
    /// </summary>
    protected override void OnBackButtonCallBack() { }

    protected override void Updated()
    {
        if (timeout <= 0 || (timeout -= Time.Delta) > 0)
            return;
        // Closing comes before the callback, which may then open the next window.
        CloseWindowWithinUIMgr(destroy: true);
        onTimeout?.Invoke();
    }
}

public sealed class WaitingManager : Singleton<WaitingManager>
{
    public void Open(float timeOut, float delay = 0, Action? callback = null) => UIWaitingController.Open(timeOut, delay, callback);
    /// <summary>
    /// Ends the wait without running the timeout callback.
    /// </summary>
    public void Close() => UIManager.Instance.CloseWindow<UIWaitingController>(destroy: true);
}
