namespace Framework.Wrapper;

/// <summary>Finds the parts of an interface object by their child paths. An empty path means the object itself.</summary>
public class UIGameObjectWrapper(SceneObject? go) : GameObjectWrapper(go)
{
    /// <summary>The object at a path, or null.</summary>
    public SceneObject? TryGetItem(string? key) => key switch
    {
        null => null,
        "" => GameObject,
        _ => GameObject!.Find(key),
    };

    public SceneObject? GetItem(string? key) => TryGetItem(key);

    /// <summary>The component at a path, or null. For parts that may be absent.</summary>
    public T? TryGetItem<T>(string? key = "") where T : class => TryGetItem<T>(TryGetItem(key));
    public T? TryGetItem<T>(SceneObject? go) where T : class => go?.Get<T>();

    /// <summary>The component at a path. An object without it is reported.</summary>
    public T? GetItem<T>(string? key = "") where T : class => GetItem<T>(GetItem(key));

    public T? GetItem<T>(SceneObject? go) where T : class
    {
        var component = go?.Get<T>();
        if (go != null && component == null)
            Log.Error($"GetItem failed, window controller name : {GetType().FullName},  game object name = {go.Name}, Component type:{typeof(T).FullName}");
        return component;
    }

    /// <summary>Makes the action the only one that code gave the button at a path.</summary>
    public Button? BindButton(string? key, Action action) => Bind(GetItem<Button>(key), action, $"BindButton failed, button key = {key}");

    public Button? BindButton(Action action) => Bind(GetItem<Button>(), action, $"BindButton failed. game object  = {Name}");

    static Button? Bind(Button? button, Action action, string complaint)
    {
        if (button == null)
        {
            Log.Error(complaint);
            return null;
        }
        button.RemoveListeners();
        button.Clicked += action;
        return button;
    }
}
