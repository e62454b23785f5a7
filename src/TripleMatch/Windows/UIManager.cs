namespace TMatch;

/// <summary>Keeps the windows of this game, one of each class, apart from those of the village.</summary>
public sealed class UIManager : Manager<UIManager>
{
    readonly WindowStack<Type, UIWindow> windows = new(Enum.GetValues<UIWindowLayer>().Length);

    public T? OpenWindow<T>(string path, UIWindowData? data = null) where T : UIWindow, new()
    {
        if (windows[typeof(T)] is T open)
            return open;
        if (ResourcesManager.Instance.LoadResource<Template>(path)?.Make(global::UIRoot.Instance.mUIRoot) is not { } made)
        {
            DebugUtil.LogError("Create ui fail: " + path);
            return null;
        }
        var window = made.Add<T>();
        window.WindowName = path;
        windows.Hold(typeof(T), window);
        windows.Raise(window, (int)window.WindowLayer);
        window.OpenWindow(data);
        return window;
    }

    /// <summary>False when there is no such window.</summary>
    public bool CloseWindow(Type kind, bool destroy = false)
    {
        if (windows[kind] is not { } window)
            return false;
        window.Internal_CloseWindow(destroy);
        if (destroy)
            windows.Release(kind);
        return true;
    }

    public T? GetOpenedWindow<T>() where T : UIWindow => (T?)windows[typeof(T)];

    public bool HasPopup() => windows.All.Any(window => window is UIPopup && window.Exists());

    public void ClearAllWindows()
    {
        foreach (var window in windows.All.ToArray())
            CloseWindow(window.GetType(), destroy: true);
    }
}
