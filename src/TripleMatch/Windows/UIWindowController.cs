namespace TMatch;

/// <summary>Base of the windows' controllers.</summary>
public abstract class UIWindowController : UIWindow
{
    /// <summary>Makes the action all that a button does.</summary>
    protected void SetClickListener(string path, Action? action, bool defaultAudio = true) => BindClick(path, _ => action?.Invoke(), playAudio: defaultAudio);
}

/// <summary>A window that the player can close, and that tells when it was.</summary>
public abstract class UIWindowControllerEx : UIWindowController
{
    Action? _onClose;

    /// <summary>Off while the player must not leave.</summary>
    public bool IsCloseEnable { get; set; } = true;

    public void InternalClose(Action? onClose = null)
    {
        if (!IsCloseEnable)
            return;
        _onClose = onClose;
        CloseWindowWithinUIMgr(destroy: true);
    }

    protected override void OnCloseWindow(bool destroy)
    {
        base.OnCloseWindow(destroy);
        _onClose?.Invoke();
    }

    protected override void OnBackButtonCallBack()
    {
        base.OnBackButtonCallBack();
        if (IsCloseEnable && !Global.IsUIWaiting())
            CloseWindowWithinUIMgr(destroy: true);
    }
}
