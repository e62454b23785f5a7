namespace ZorvanSDK;

/// <summary>Passes on that the program lost or gained the focus, was paused or goes on.</summary>
public class ManagerBehaviour : Manager<ManagerBehaviour>
{
    readonly Listeners<bool> applicationFocus = new();
    readonly Listeners<bool> applicationPause = new();

    public void AddApplicationFocusDelegate(Action<bool>? callback) => Add(applicationFocus, callback);
    public void AddApplicationPauseDelegate(Action<bool>? callback) => Add(applicationPause, callback);

    protected override void Focused(bool focused) => applicationFocus.Call(focused);
    protected override void Paused(bool paused) => applicationPause.Call(paused);

    static void Add(Listeners<bool> to, Action<bool>? callback)
    {
        if (callback != null)
            to.Add(callback);
    }
}
