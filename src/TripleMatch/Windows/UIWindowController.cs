namespace TMatch;

/// <summary>Finds a window's parts by their paths and reports those that are missing.</summary>
public abstract class UIWindowController : UIWindow
{
    protected SceneObject? GetItem(string key, SceneObject? parObj = null) => (parObj ?? Object).NeededPart(key, GetType().Name);

    protected T GetItem<T>(string key, SceneObject? parObj = null) where T : class => GetItem(key, parObj).NeededComponent<T>(GetType().Name)!;
}

/// <summary>A window that can be closed by the player, and tells when it was.</summary>
public abstract class UIWindowControllerEx : UIWindowController
{
    /// <summary>Off while the player must not leave.</summary>
    public bool IsCloseEnable { get; set; } = true;
}
