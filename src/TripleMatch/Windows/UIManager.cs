namespace TMatch;

/// <summary>Opens and closes the windows of this game, of each class one, apart from those of the village.</summary>
public sealed class UIManager : Manager<UIManager>
{
    /// <summary>The windows of the village count from below this.</summary>
    const int FirstOrder = 500;

    readonly WindowStack<Type, UIWindow> windows = new(Enum.GetValues<UIWindowLayer>().Length);

    /// <summary>The open windows in the order in which they were opened.</summary>
    readonly List<UIWindow> _windowStack = [];

    UIWindow? _fullScreenWindow;

    /// <summary>The open window that was opened last.</summary>
    public UIWindow? Top => _windowStack.LastOrDefault();

    public T? OpenWindow<T>(string path, UIWindowData? data = null, bool snap = false) where T : UIWindow => (T?)OpenWindow(typeof(T), path, data, snap);

    /// <summary>Opens a window; null without its template.</summary>
    /// <param name="snap">A picture of the full-screen window below is enough meanwhile.</param>
    public UIWindow? OpenWindow(Type kind, string path, UIWindowData? data = null, bool snap = false)
    {
        if (Hold(kind, path) is not { } window)
        {
            Log.Error("Create ui fail: " + path);
            return null;
        }
        if (_windowStack.Contains(window))
        {
            Log.Error($"同一个UI打开两次，检查逻辑是否有问题: {path} (the window is open already)");
            return window;
        }
        if (window.WindowType == UIWindowType.FullScreen)
        {
            CloseOthers(window);
            _fullScreenWindow = window;
        }
        else if (_fullScreenWindow is { Pausing: false } covered && covered.Exists() && window.WindowLayer != UIWindowLayer.Guide)
            Cover(covered, window, snap);
        _windowStack.Add(window);
        windows.Raise(window, (int)window.WindowLayer);
        SortWindows();
        window.OpenWindow(data);
        return window;
    }

    public bool CloseWindow<T>(bool destroy = false) where T : UIWindow => CloseWindow(typeof(T), destroy);

    public bool CloseWindow(Type kind, bool destroy = false) => InternalCloseWindow(kind, destroy, resume: true);

    /// <summary>Begins to close a window; false when there is none of this class. A destroyed one is forgotten before it has faded.</summary>
    /// <param name="resume">Lets the full-screen window go on that shows again.</param>
    public bool InternalCloseWindow(Type kind, bool destroy, bool resume)
    {
        if (windows[kind] is not { } window)
            return false;
        window.Internal_CloseWindow(destroy);
        _windowStack.Remove(window);
        if (resume && window.WindowLayer != UIWindowLayer.Guide && _windowStack.LastOrDefault() is { Pausing: true } top && top == _fullScreenWindow)
        {
            top.Pausing = false;
            StartRoutine(LateOnResume(top));
        }
        if (destroy)
            windows.Release(kind);
        return true;
    }

    public void ClearAllWindows()
    {
        CloseOthers(spared: null);
        _fullScreenWindow = null;
    }

    public T? GetOpenedWindow<T>() where T : UIWindow => (T?)windows[typeof(T)];

    public UIWindow? GetOpenedWindow(Type kind) => windows[kind];

    public bool IsWindowOpened<T>() where T : UIWindow => windows[typeof(T)] != null;

    public bool HasPopup() => windows.All.Any(static window => window is UIPopup && window.Exists());

    /// <summary>Gives the back key to the pop-up that is drawn on top; false if there is none, or while something keeps the player here.</summary>
    public bool Back()
    {
        if (NoticeController.IsLockSystemBack || DecoGuideManager.Instance.IsRunning || IsWindowOpened<UIMask>())
        {
            Log.Info("返回键无效");
            return false;
        }
        return windows.All.Where(static window => window.Exists() && window.WindowType == UIWindowType.Popup).MaxBy(static window => window.Canvas.Order)?.OnBack() ?? false;
    }

    UIWindow? Hold(Type kind, string path)
    {
        if (windows[kind] is { } held)
            return held;
        if (UIRoot.Instance.CreateWindow(path, kind) is not { } made)
            return null;
        made.WindowName = path;
        windows.Hold(kind, made);
        return made;
    }

    static void Cover(UIWindow covered, UIWindow by, bool snap)
    {
        if (snap)
            covered.OnSnap(by);
        else
            covered.OnPause(by);
        (covered.OnSnaping, covered.Pausing) = (snap, true);
    }

    static IEnumerator LateOnResume(UIWindow window)
    {
        yield return Wait.FrameEnd;
        if (!window.Exists() || window.Pausing)
            yield break;
        if (!window.OnSnaping)
        {
            window.OnResume();
            yield break;
        }
        window.OnSnaping = false;
        window.OnRestoreSnap();
    }

    /// <summary>Destroys all but one, notices and curtains.</summary>
    void CloseOthers(UIWindow? spared)
    {
        foreach (var window in windows.All.ToArray())
            if (window != spared && window.WindowLayer is not (UIWindowLayer.Notice or UIWindowLayer.Loading))
                InternalCloseWindow(window.GetType(), destroy: true, resume: false);
    }

    /// <summary>Numbers all windows, hidden ones too, from the lowest layer to the highest.</summary>
    void SortWindows()
    {
        var order = FirstOrder;
        foreach (var window in windows.Ordered)
        {
            order += window.JumpOrder;
            (window.Canvas.SortLayer, window.Canvas.Order) = window.FixedSortOrder is { } own ? (SortLayer.Top, own) : (SortLayer.Default, order);
        }
    }
}
