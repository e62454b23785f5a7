/// <summary>Opens, finds and closes windows by their path, keeps them, and stacks them by layer and by the order of their opening.</summary>
public partial class UIManager : Manager<UIManager>
{
    const string MaskPath = "Prefabs/Common/UIMask";
    const float FadeSeconds = 0.5f;

    /// <summary>Windows whose order is this or more have set it themselves.</summary>
    const int OwnOrderFrom = 1000;

    readonly WindowStack<string, UIWindow> windows = new(Enum.GetValues<UIWindowLayer>().Length, StringComparer.OrdinalIgnoreCase);
    readonly Stack<UIWindow> mStackWindows = new();

    /// <summary>What took touches until it was faded out. Hints that let them through never do.</summary>
    readonly List<Group> silenced = [];

    /// <summary>Added to the place of every window. A mode with windows of its own lifts or lowers these with it.</summary>
    public int extraSiblingIndex { get; set; }

    /// <summary>Whether a pop-up is open.</summary>
    public bool HavePopUpWindow { get; private set; }

    /// <summary>Opens a window with whatever it wants to know. One that is held already is shown again, on top of its layer.</summary>
    public UIWindow? OpenHomeWindow(string path, params object?[] objs)
    {
        if (Hold(path) is not { } window)
            return null;
        HavePopUpWindow |= window.m_WindowType == UIWindowType.PopupTip;
        Show(window, objs);
        return window;
    }

    /// <summary>Whether this version of the game has a window. Buttons that lead to others hide.</summary>
    public static bool HasWindow(string path)
    {
        if (ControllerOf(path) != null)
            return true;
        if (UIRoot.HasTemplate(path))
            Log.Error($"The window {path} has a template but no class {ControllerName(path)}, so that nothing can open it.");
        return false;
    }

    public T? OpenHomeWindow<T>(string path, params object?[] objs) where T : UIWindow => (T?)OpenHomeWindow(path, objs);

    /// <summary>Opens a window that need not be registered. Those opened above it are closed.</summary>
    public UIWindow? OpenRizezuzWindow(string uipath, UIWindowLayer uiWindowLayer = UIWindowLayer.Tips, UIWindowType windowType = UIWindowType.Normal, params object?[] objs)
    {
        if (Hold(uipath, new(uiWindowLayer, windowType)) is not { } window)
            return null;
        if (windowType != UIWindowType.Fixed)
            BringToTop(window);
        Show(window, objs);
        return window;
    }

    /// <summary>Hides a window, or destroys it; false when none is held under this path.</summary>
    public bool CloseWindow(string wName, bool destroy = false)
    {
        var window = windows[wName];
        window?.CloseWindow(destroy);
        if (destroy)
            windows.Release(wName);
        if (window != null)
            TakeOffStack(window);
        HavePopUpWindow = HavePopUpWindow && windows.All.Concat(mStackWindows).Any(held => held.m_WindowType == UIWindowType.PopupTip);
        return window != null;
    }

    /// <summary>False once another window has taken the place of this one, or none.</summary>
    public bool Holds(UIWindow window) => windows[window.WindowName] == window;

    public UIWindow? GetOpenedWindowByPath(string uipath) => windows[uipath] is { Object.ActiveSelf: true } window ? window : null;

    public T? GetOpenedWindowByPath<T>(string uipath) where T : UIWindow => (T?)GetOpenedWindowByPath(uipath);

    /// <summary>The first held window of this class, shown or hidden.</summary>
    public T? GetUIWindow<T>() where T : UIWindow => windows.All.OfType<T>().FirstOrDefault();

    /// <summary>The topmost open window that the caller wants, or null.</summary>
    public UIWindow? GetTopWindow(Func<UIWindow, bool> isWanted) => windows.Top(window => window.IsWindowOpened && isWanted(window));

    /// <summary>The topmost window that lies over the village and the currency bar, or null.</summary>
    public UIWindow? GetTopPopUp() => windows.Top(static window => window.IsWindowOpened && window.uiWindowLayer is not (UIWindowLayer.Under or UIWindowLayer.Currency));

    /// <summary>Gives the back key to the topmost window. One that is locked uses it up.</summary>
    public bool Back()
    {
        var top = GetTopPopUp();
        return top is { m_WindowType: not UIWindowType.Fixed } && (top.IsLockSystemBack || top.OnBack());
    }

    /// <summary>Destroys every window. What was to happen after one had closed does not.</summary>
    public void ClearAllWindows()
    {
        while (windows.All.LastOrDefault() is { } window)
        {
            window.ForgetCallbacks();
            CloseWindow(window.WindowName, destroy: true);
        }
        mStackWindows.Clear();
    }

    /// <summary>Numbers the shown windows from the lowest layer to the highest and from the first opened to the last.</summary>
    public void UpdateAliveWindowSiblingIndex()
    {
        var order = extraSiblingIndex + 5;
        foreach (var window in windows.Ordered)
        {
            if (!window.Object.ActiveSelf)
                continue;
            if (window.Canvas.Order < OwnOrderFrom)
            {
                window.Canvas.Order = order;
                window.UpdateCanvasSortOrder();
            }
            order += 10;
        }
    }

    /// <summary>
    /// Fades all windows, and what follows the world, in or out. Faded out, they take no touches. The curtain between two places
    /// stays, and so do notices and what needs an answer.
    /// </summary>
    public void SetCanvasGroupAlpha(bool isShow, bool anim)
    {
        foreach (var window in windows.Ordered)
            if (window.WindowName is not (UINameConst.UILoadingTransition or UINameConst.LoadingTransition)
                && (isShow || window.uiWindowLayer < UIWindowLayer.Notice))
                Fade(window.Object.GetOrAdd<Group>());
        Fade(UIRoot.Instance.worldCanvasGroup);
        if (isShow)
            silenced.Clear();

        void Fade(Group group)
        {
            group.KillTweens();
            if (isShow)
                group.BlocksTouches |= silenced.Remove(group);
            else if (group.BlocksTouches)
            {
                group.BlocksTouches = false;
                silenced.Add(group);
            }
            if (anim)
                group.FadeTo(isShow ? 1 : 0, FadeSeconds);
            else
                group.Alpha = isShow ? 1 : 0;
        }
    }

    protected override void InitImmediately() => Runtime.Current.Input.Switch.IsAsked = () => windows.Top(static window => window.AwaitsPlayer) != null;

    /// <summary>The class of a window, which is named after its template; null when there is none.</summary>
    internal static ComponentKind? ControllerOf(string path) =>
        ComponentKind.Named(ControllerName(path)) is { } kind && kind.Type.IsAssignableTo(typeof(UIWindow)) ? kind : null;

    internal static string ControllerName(string path) => path[(path.LastIndexOf('/') + 1)..] + "Controller";

    UIWindow? Hold(string path, WindowInfo? wanted = null)
    {
        if (windows[path] is { } held)
        {
            if (!held.IsClosing)
                return held;
            // It leaves with what it showed, and a new one takes its place.
            CloseWindow(path, destroy: true);
        }
        if (UIRoot.Instance.CreateWindow(path) is not { } window)
        {
            Log.Error("Create ui fail: " + path);
            return null;
        }
        var info = wanted ?? window.Info ?? WindowRegistry.Find(path);
        windows.Hold(path, window);
        (window.WindowName, window.m_WindowType, window.uiWindowLayer) = (path, info.windowType, info.windowLayer);
        if (info.addUIMask)
            AddMask(window);
        return window;
    }

    /// <summary>Puts the dark behind a window; a touch on it closes the window.</summary>
    static void AddMask(UIWindow window)
    {
        if (ResourcesManager.Instance.LoadResource<Template>(MaskPath)?.Make(window.Object) is not { } mask)
            return;
        mask.PutFirst();
        if (mask.Get<Button>() is { } button)
            button.Clicked += window.ClickUIMask;
    }

    void Show(UIWindow window, object?[] objs)
    {
        window.Object.ActiveSelf = true;
        if (window.uiWindowLayer != UIWindowLayer.None)
        {
            windows.Raise(window, (int)window.uiWindowLayer);
            UpdateAliveWindowSiblingIndex();
        }
        window.OpenWindow(objs);
        EventDispatcher.Instance.DispatchEventImmediately(new WindowOpened(window.WindowName));
    }

    void BringToTop(UIWindow window)
    {
        if (!mStackWindows.Contains(window))
        {
            mStackWindows.Push(window);
            return;
        }
        while (mStackWindows.Peek() != window)
            mStackWindows.Peek().CloseWindowWithinUIMgr(destroy: true);
    }

    void TakeOffStack(UIWindow window)
    {
        if (!mStackWindows.TryPeek(out var top) || top != window)
            return;
        mStackWindows.Pop();
        while (mStackWindows.TryPeek(out top) && !Holds(top))
            mStackWindows.Pop();
        top?.ReloadWindow();
    }
}
