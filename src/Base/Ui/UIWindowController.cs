using System.Diagnostics.CodeAnalysis;

/// <summary>Base of the windows' controllers: finds parts by their paths and reports those that are missing.</summary>
public abstract class UIWindowController : UIWindow
{
    public SceneObject? GetItem(string key, SceneObject? parObj = null) => (parObj ?? Object).NeededPart(key, GetType().Name);

    public bool TryGetItem(string key, [NotNullWhen(true)] out SceneObject? go, SceneObject? parObj = null) => (go = FindObj(key, parObj)) != null;

    /// <summary>The component of a part. It belongs to the template, so that callers may count on it.</summary>
    public T GetItem<T>(string key, SceneObject? parObj = null) where T : class => GetItem<T>(GetItem(key, parObj));

    public T GetItem<T>(SceneObject? go) where T : class => go.NeededComponent<T>(GetType().Name)!;

    /// <summary>Makes the callback the only one that code gave the toggle.</summary>
    public Toggle? BindValueChange(string key, Action<bool> onValueChanged, SceneObject? parObj = null)
    {
        var toggle = GetItem<Toggle>(key, parObj);
        toggle?.RemoveListeners();
        if (toggle != null)
            toggle.Changed += onValueChanged;
        return toggle;
    }
}
