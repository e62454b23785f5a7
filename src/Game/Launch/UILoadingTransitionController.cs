/// <summary>Covers the screen while the next scene is made behind it. Nothing can be touched meanwhile.</summary>
public class UILoadingTransitionController : UIWindowController
{
    const string Appear = "LoadingTransition_Appear";
    const string Disappear = "LoadingTransition_Disappear";

    enum Status { Showing, Loading, Hiding }

    /// <summary>
    /// Goes from Showing to Loading when Cover's animation ends, and to Hiding when Uncover begins.
    /// </summary>
    Status _status;
    /// <summary>
    /// Leave only notes the wish here and Updated acts on it, so a call made while the window still
    /// appears is kept until the screen is covered.
    /// </summary>
    bool _readyToHide;
    Action? _onHideAnimationFinish;

    /// <summary>Covers the screen, then runs the callback.</summary>
    public static void Show(Action? onShowAnimationFinished = null) => Open(UINameConst.UILoadingTransition, onShowAnimationFinished);

    /// <summary>Uncovers the screen as soon as it is covered, then runs the callback; at once when nothing covers it.</summary>
    public static void Hide(Action? onAnimationFinished = null) => Leave(UINameConst.UILoadingTransition, onAnimationFinished);

    public override bool AwaitsPlayer => false;

    public override bool OnBack() => true;

    /// <summary>
    /// The path is a parameter so that a derived window can use the same cover under its own; Leave
    /// must get the same one.
    /// </summary>
    protected static UIWindow? Open(string path, Action? onShowAnimationFinished)
    {
        DecoManager.Instance.SetOut();
        return UIManager.Instance.OpenHomeWindow(path, onShowAnimationFinished);
    }

    protected static void Leave(string path, Action? onAnimationFinished)
    {
        if (UIManager.Instance.GetOpenedWindowByPath<UILoadingTransitionController>(path) is { } window)
            (window._onHideAnimationFinish, window._readyToHide) = (onAnimationFinished, true);
        else
            onAnimationFinished?.Invoke();
    }

    protected override void PrivateAwake() => isPlayDefaultAudio = false;

    protected override void OnOpenWindow(params object?[] objs)
    {
        // Uncover gives the touches back, just before the window closes.
        UIRoot.Instance.BlockInput(this);
        (_status, _readyToHide) = (Status.Showing, false);
        // An opening without a callback, or with null for it, does not match the pattern, and
        // Cover then runs nothing.
        Cover(objs is [Action shown, ..] ? shown : null).WrapErrors();
    }

    protected override void Updated()
    {
        if (_status != Status.Loading || !_readyToHide)
            return;
        // Set before the animation starts, so that the following updates do not begin Uncover
        // again.
        _status = Status.Hiding;
        Uncover().WrapErrors();
    }

    async Task Cover(Action? then)
    {
        await _animator!.Play(Appear);
        // Comes before the callback, so that a Hide called from there is acted on at the next
        // update.
        _status = Status.Loading;
        then?.Invoke();
    }

    async Task Uncover()
    {
        await _animator!.Play(Disappear);
        UIRoot.Instance.EnableEventSystem = true;
        CloseWindowWithinUIMgr(destroy: true);
        _onHideAnimationFinish?.Invoke();
    }
}
