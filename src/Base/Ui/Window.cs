using System.Diagnostics.CodeAnalysis;

/// <summary>
/// What every window is, the village's and those of other games: a template with a place of its own in the drawing order,
/// and parts that its class finds by their paths and binds to what they do.
/// </summary>
public abstract class Window : Component
{
    protected Animator? _animator;

    /// <summary>The path of its template, under which its manager knows it.</summary>
    public string WindowName { get; set; } = "";

    /// <summary>The window's own place in the drawing order. What is part of another window has none.</summary>
    public Canvas Canvas { get; private set; } = null!;

    /// <summary>Whether it lies within another window and is drawn with that.</summary>
    protected virtual bool IsChildView => false;

    /// <summary>Finds the window's parts and binds its buttons. Its path and layer are not set yet.</summary>
    protected virtual void PrivateAwake() { }

    /// <summary>The sound of a bound button.</summary>
    protected abstract void PlayClick();

    /// <summary>The part of the window at a path of child names, or null.</summary>
    public SceneObject? FindObj(string path, SceneObject? par = null) => (par ?? Object).Find(path);

    /// <summary>As <see cref="FindObj"/>, and reports a part that is missing.</summary>
    public SceneObject? GetItem(string key, SceneObject? parObj = null) => (parObj ?? Object).NeededPart(key, GetType().Name);

    public bool TryGetItem(string key, [NotNullWhen(true)] out SceneObject? go, SceneObject? parObj = null) => (go = FindObj(key, parObj)) != null;

    /// <summary>The component of a part. It belongs to the template, so that callers may count on it.</summary>
    public T GetItem<T>(string key, SceneObject? parObj = null) where T : class => GetItem<T>(GetItem(key, parObj));

    public T GetItem<T>(SceneObject? go) where T : class => go.NeededComponent<T>(GetType().Name)!;

    /// <summary>Adds a click listener to a part that is a button.</summary>
    public SceneObject? BindEvent(string target, SceneObject? par = null, Action<SceneObject>? action = null, bool playAudio = true)
    {
        var part = FindPart(target, par);
        if (part?.Get<Button>() is { } button)
            button.Clicked += () => Click(part, action, playAudio);
        return part;
    }

    /// <summary>Makes a part a button, if it is none, and the action its only listener.</summary>
    public SceneObject? BindClick(string target, Action<SceneObject>? action = null, SceneObject? par = null, bool playAudio = true)
    {
        var part = FindPart(target, par);
        if (part == null)
            return null;
        if (part.Get<Button>() == null && part.Get<Graphic>() == null)
            part.Add<TouchArea>();
        var button = part.GetOrAdd<Button>();
        button.RemoveListeners();
        button.Clicked += () => Click(part, action, playAudio);
        return part;
    }

    /// <summary>Makes the callback the only one that code gave the toggle.</summary>
    public Toggle? BindValueChange(string key, Action<bool> onValueChanged, SceneObject? parObj = null)
    {
        var toggle = GetItem<Toggle>(key, parObj);
        toggle?.RemoveListeners();
        if (toggle != null)
            toggle.Changed += onValueChanged;
        return toggle;
    }

    protected override void Created()
    {
        if (!IsChildView)
        {
            Canvas = Object.GetOrAdd<Canvas>();
            Canvas.Order = 0;
        }
        _animator = Object.Get<Animator>();
        LocalizeText.AddBelow(Object);
        PrivateAwake();
    }

    protected void Click(SceneObject part, Action<SceneObject>? action, bool playAudio)
    {
        if (playAudio)
            PlayClick();
        action?.Invoke(part);
    }

    SceneObject? FindPart(string path, SceneObject? par)
    {
        var part = FindObj(path, par);
        if (part == null)
            Log.Error($"未找到　{Object.Name}/{path}: the template has no such element");
        return part;
    }
}
