namespace TMatch;

/// <summary>What a window is told when it opens.</summary>
public abstract class UIWindowData;

/// <summary>Base of every window of this game.</summary>
public abstract class UIWindow : Component
{
    /// <summary>The template that it was made from.</summary>
    public string WindowName { get; set; } = "";

    public virtual UIWindowType WindowType => UIWindowType.Popup;
    public virtual UIWindowLayer WindowLayer => UIWindowLayer.Normal;

    protected virtual void OnOpenWindow(UIWindowData? data) { }
    protected virtual void OnCloseWindow(bool destroy) { }

    public void OpenWindow(UIWindowData? data) => OnOpenWindow(data);

    internal void Internal_CloseWindow(bool destroy)
    {
        OnCloseWindow(destroy);
        Object.ActiveSelf = false;
        if (destroy)
            Object.Destroy();
    }
}
