/// <summary>
/// Base of every window of the village. The manager creates it once from its template, opens it as often as asked, and closes
/// it by hiding or destroying it.
/// </summary>
public abstract class UIWindow : Window
{
    const float MaskDelay = 0.5f;

    protected bool isPlayDefaultAudio = true;

    /// <summary>A touch beside the window may close it: from half a second after it appeared until it was taken.</summary>
    protected bool canClickMask;

    /// <summary>The half second after it appeared.</summary>
    TimerHandle? moment;
    object?[] openedWith = [];
    bool isForgotten;

    public UIWindowType m_WindowType { get; set; }
    public UIWindowLayer uiWindowLayer { get; set; }
    public bool IsWindowOpened { get; private set; }

    /// <summary>True from the beginning of the closing animation on. The player can do nothing more here.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>It lies over the village and the currency bar.</summary>
    public bool IsPopUp => uiWindowLayer > UIWindowLayer.Currency;

    /// <summary>It waits for what the player does here. Whoever only lets him watch meanwhile cannot keep him from it.</summary>
    public virtual bool AwaitsPlayer => IsWindowOpened && !IsClosing && IsPopUp && uiWindowLayer != UIWindowLayer.Tips;

    /// <summary>Where it lies and how it behaves, if it is no usual pop-up and does not stand in <see cref="WindowRegistry"/>.</summary>
    public virtual WindowInfo? Info => null;

    /// <summary>Whether the back key passes this window by.</summary>
    public bool IsLockSystemBack { get; set; }

    protected virtual void OnOpenWindow(params object?[] objs) { }
    protected virtual void OnCloseWindow(bool destroy) { }

    /// <summary>The window above this one was closed, and this one shows again.</summary>
    protected virtual void OnReloadWindow() { }

    /// <summary>The manager gave the window another place in the drawing order.</summary>
    public virtual void UpdateCanvasSortOrder() { }

    protected virtual void OpenWindowAudio()
    {
        if (isPlayDefaultAudio)
            AudioManager.Instance.PlaySound(UISoundConst.OpenOrClose);
    }

    /// <summary>Answers the back key as a touch beside the window; false to hand the key on.</summary>
    public virtual bool OnBack()
    {
        Leave();
        return true;
    }

    /// <summary>A touch beside the window closes it, once it has been there for a moment. The red X and the back key do the same at once.</summary>
    public virtual void ClickUIMask()
    {
        if (!canClickMask)
            return;
        canClickMask = false;
        AnimCloseWindow();
    }

    /// <summary>Closes the window after its animation, or at once if it has none. The callback comes once, whatever cuts the animation short.</summary>
    public virtual void AnimCloseWindow(Action? closeCall = null)
    {
        if (IsClosing)
            return;
        IsClosing = true;
        Object.GetOrAdd<Group>().Interactable = false;
        AnimClose(closeCall).WrapErrors();
    }

    public void OpenWindow(params object?[] objs)
    {
        openedWith = objs;
        ShowUI();
        OnOpenWindow(objs);
        OpenWindowAudio();
    }

    /// <summary>Lets an open window show what has changed, as if it was opened again.</summary>
    public void ShowAgain()
    {
        if (IsWindowOpened)
            OnOpenWindow(openedWith);
    }

    public void ReloadWindow()
    {
        ShowUI();
        OnReloadWindow();
    }

    /// <summary>Runs the callback, then closes the window through the manager: the usual way for a window to close itself.</summary>
    public void CloseWindowWithinUIMgr(bool destroy = false, Action? callback = null)
    {
        callback?.Invoke();
        UIManager.Instance.CloseWindow(WindowName, destroy);
    }

    /// <summary>Closes quietly: nobody is there any more for whom something was to happen afterwards.</summary>
    internal void ForgetCallbacks() => isForgotten = true;

    public void SetCanClickMask(bool canClick) => canClickMask = canClick;

    internal void CloseWindow(bool destroy)
    {
        // Whatever goes wrong here, the player gets rid of the window.
        try { OnCloseWindow(destroy); }
        catch (Exception error) { Log.Error($"{GetType().Name} failed while it closed", error); }
        IsWindowOpened = false;
        if (destroy)
            Object.Destroy();
        // A window marked for destruction is gone for the player at once.
        Object.ActiveSelf = false;
    }

    protected sealed override void Created()
    {
        base.Created();
        BindCloseButton();
    }

    protected sealed override void PlayClick() => AudioManager.Instance.PlaySound(UISoundConst.Click);

    protected override void Activated()
    {
        moment?.Cancel();
        moment = After(MaskDelay, () => canClickMask = true);
    }

    async Task AnimClose(Action? closeCall)
    {
        var (input, now) = (Runtime.Current.Input, Time.RealSeconds);
        Vector2? touched = input.WentUp ? input.Position : null;
        if (_animator != null && _animator.Has(UIAnimationConst.DisAppear))
        {
            AudioManager.Instance.PlaySound(UISoundConst.OpenOrClose);
            await _animator.Play(UIAnimationConst.DisAppear);
        }
        if (isForgotten)
            return;
        if (UIManager.Instance.Holds(this))
            CloseWindowWithinUIMgr(destroy: true);
        if (touched is { } place)
            SecondClick.Await(place, now);
        closeCall?.Invoke();
    }

    /// <summary>The X and the back key need not wait for the moment. Who has left already, or done what ends the window, cannot leave again.</summary>
    void Leave()
    {
        canClickMask |= moment is { IsRunning: true };
        moment?.Cancel();
        ClickUIMask();
    }

    /// <summary>The red X of the kit's frames, unless the controller gave it something else to do.</summary>
    void BindCloseButton()
    {
        foreach (var button in Object.GetAllBelow<Button>(hidden: true))
            if (button.Object.Name is "CloseButton" or "ButtonClose" && !button.HasListeners)
                button.Clicked += () => Click(button.Object, _ => Leave(), playAudio: true);
    }

    void ShowUI()
    {
        IsWindowOpened = true;
        Object.ActiveSelf = true;
    }
}
