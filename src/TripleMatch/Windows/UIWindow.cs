namespace TMatch;

/// <summary>What a window is told when it opens.</summary>
public abstract class UIWindowData;

/// <summary>
/// Base of every window of this game. Its manager makes it once from its template, opens it as often as asked, and closes it
/// by hiding or destroying it.
/// </summary>
public abstract class UIWindow : Window
{
    protected bool isPlayDefaultOpenAudio = true;
    protected bool isPlayDefaultCloseAudio = true;

    /// <summary>Counts openings and closings, so that one that waited for its animation knows whether it still counts.</summary>
    int turn;

    public bool IsWindowOpened { get; private set; }

    /// <summary>Something lies over this full-screen window.</summary>
    public bool Pausing { get; internal set; }

    /// <summary>As <see cref="Pausing"/>, and a picture of the window was enough.</summary>
    public bool OnSnaping { get; internal set; }

    public virtual UIWindowType WindowType => UIWindowType.Popup;
    public virtual UIWindowLayer WindowLayer => UIWindowLayer.Normal;

    /// <summary>How far in the drawing order it lies above the window before it.</summary>
    public virtual int JumpOrder => 1;

    /// <summary>The place in the drawing order of a window that does not take its turn.</summary>
    public virtual int? FixedSortOrder => null;

    /// <summary>A touch on the part "BG" closes the window.</summary>
    protected virtual bool IsTouchBgClose => false;

    /// <summary>Whether others hear that it opens and closes.</summary>
    protected virtual bool HideMain => true;

    protected virtual bool PlayRootAnimation => true;
    protected virtual string ShowAnimationName => UIAnimationConst.Appear;
    protected virtual string HideAnimationName => UIAnimationConst.DisAppear;

    /// <summary>For so long after it was opened nothing can be pressed in it.</summary>
    protected virtual float RestSeconds => 0;

    /// <summary>Another window was opened over this full-screen one.</summary>
    protected internal virtual void OnPause(UIWindow fromWindow) { }
    protected internal virtual void OnResume() { }
    protected internal virtual void OnSnap(UIWindow fromWindow) { }
    protected internal virtual void OnRestoreSnap() { }

    protected virtual void OnOpenWindow(UIWindowData? data) { }
    protected virtual void OnOpenWindowCompleted() { }
    protected virtual void OnCloseWindow(bool destroy) { }

    protected virtual void OpenWindowAudio()
    {
        if (isPlayDefaultOpenAudio)
            AudioManager.Instance.PlaySound("sfx_ui_tab_open");
    }

    /// <summary>Answers the back key; false to hand it on.</summary>
    public virtual bool OnBack()
    {
        if (WindowType == UIWindowType.FullScreen)
            return false;
        OnBackButtonCallBack();
        return true;
    }

    /// <summary>What the back key does here.</summary>
    protected virtual void OnBackButtonCallBack() => Log.Info($"返回键触发,当前界面为:{WindowName}");

    public void CloseWindowWithinUIMgr(bool destroy, bool resume = true) => UIManager.Instance.InternalCloseWindow(GetType(), destroy, resume);

    internal void OpenWindow(UIWindowData? data) => Open(data, ++turn).WrapErrors();

    internal void Internal_CloseWindow(bool destroy) => Close(destroy, ++turn).WrapErrors();

    protected sealed override void PlayClick() => AudioManager.Instance.PlayBtnTap();

    protected sealed override void Created()
    {
        base.Created();
        if (IsTouchBgClose)
            Object.FindBelow("BG")?.On(UiEventKind.Click, _ => Click(Object, _ => CloseWindowWithinUIMgr(destroy: true), playAudio: true));
    }

    async Task Open(UIWindowData? data, int opening)
    {
        if (HideMain)
            EventDispatcher.Instance.DispatchEventImmediately(EventEnum.OpenUIWindow, this);
        IsWindowOpened = true;
        Object.ActiveSelf = true;
        Object.GetOrAdd<Group>().Interactable = RestSeconds == 0;
        if (RestSeconds > 0)
            After(RestSeconds, () => Object.Get<Group>()!.Interactable = opening == turn);
        OnOpenWindow(data);
        OpenWindowAudio();
        if (AnimationOf(ShowAnimationName) is { } appearing)
            await appearing;
        if (opening == turn && this.Exists())
            OnOpenWindowCompleted();
    }

    async Task Close(bool destroy, int closing)
    {
        Object.GetOrAdd<Group>().Interactable = false;
        if (AnimationOf(HideAnimationName) is { } disappearing)
            await disappearing;
        if (closing != turn || !this.Exists())
            return;
        // Whatever goes wrong here, the player gets rid of the window.
        try { OnCloseWindow(destroy); }
        catch (Exception error) { Log.Error($"{GetType().Name} failed while it closed", error); }
        if (isPlayDefaultCloseAudio && IsWindowOpened)
            AudioManager.Instance.PlaySound("sfx_ui_tab_close");
        if (HideMain)
            EventDispatcher.Instance.DispatchEventImmediately(EventEnum.CloseUIWindow, this);
        IsWindowOpened = false;
        Object.ActiveSelf = false;
        if (destroy)
            Object.Destroy();
    }

    /// <summary>Plays the window's own animation; null if it has none.</summary>
    Playback? AnimationOf(string clip) => PlayRootAnimation && _animator != null && _animator.Has(clip) ? _animator.Play(clip) : null;
}
