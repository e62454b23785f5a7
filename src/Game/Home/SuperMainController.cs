/// <summary>Base of the home window's controllers. They are added while the window is made, and know it right after.</summary>
public abstract class SuperMainController : Component, IMainController
{
    public UIHomeMainController mainController { get; private set; } = null!;

    public void Init(UIHomeMainController mainController) => this.mainController = mainController;

    public virtual void Show() { }
    public virtual void Hide() { }
    public virtual void MoneyAnim(int resId, int subNum, float time) { }
    public virtual void InitMoney(int resId, int money) { }

    /// <summary>The object's own switch, whatever its parents say.</summary>
    public virtual bool IsShow() => Object.ActiveSelf;

    /// <summary>A part by its path below this object or another one; null, after a log line, when there is none.</summary>
    public SceneObject? GetItem(string key, SceneObject? parObj = null) => (parObj ?? Object).NeededPart(key, GetType().Name);

    public T? GetItem<T>(SceneObject? go) where T : class => go.NeededComponent<T>(GetType().Name);
    public T? GetItem<T>(string key, SceneObject? parObj = null) where T : class => GetItem<T>(GetItem(key, parObj));

    /// <summary>Like <see cref="GetItem(string, SceneObject?)"/>, for parts that may be missing.</summary>
    public SceneObject? FindObj(string path, SceneObject? par = null) => (par ?? Object).Find(path);

    public bool TryGetItem(string key, out SceneObject? go, SceneObject? parObj = null) => (go = FindObj(key, parObj)) != null;
}
