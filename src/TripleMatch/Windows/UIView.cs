namespace TMatch;

/// <summary>What a view is told when it opens.</summary>
public abstract class UIViewParam : UIWindowData;

/// <summary>
/// A window that names its template in an <see cref="AssetAddressAttribute"/> and its parts in
/// <see cref="ComponentBinderAttribute"/>s, and that may hold views of its own, which open, close and end with it.
/// </summary>
public abstract class UIView : UIWindowControllerEx
{
    readonly List<UIView> childViews = [];

    protected UIView? parentView { get; private set; }

    protected virtual void OnViewOpen(UIViewParam? param) { }

    /// <summary>Ends when all views inside have closed, one after the other.</summary>
    protected virtual async Task OnViewClose()
    {
        for (var i = 0; i < childViews.Count; i++)
            await childViews[i].OnViewClose();
    }

    protected virtual void OnViewDestroy()
    {
        foreach (var view in childViews)
            view.OnViewDestroy();
    }

    /// <summary>Runs in each frame, for views inside even twice: never add up the time there.</summary>
    protected virtual void OnViewUpdate(float deltaTime)
    {
        for (var i = 0; i < childViews.Count; i++)
            childViews[i].OnViewUpdate(deltaTime);
    }

    /// <summary>Makes a part a view of its own.</summary>
    protected T AddChildView<T>(SceneObject on, UIViewParam? param = null) where T : UIView, new()
    {
        var view = on.Add<T>();
        view.parentView = this;
        childViews.Add(view);
        view.OnViewOpen(param);
        return view;
    }

    /// <summary>Makes a view from a template of the village.</summary>
    protected T? AddChildView<T>(string template, SceneObject parent, UIViewParam? param = null) where T : UIView, new() =>
        ResourcesManager.Instance.LoadResource<Template>($"Prefabs/UI/{template}")?.Make(parent) is { } made ? AddChildView<T>(made, param) : null;

    protected void RemoveChildView(UIView view) => childViews.Remove(view);

    protected override void PrivateAwake() => ComponentBinder.BindingComponent(this, Object);

    protected sealed override void OnOpenWindow(UIWindowData? data)
    {
        base.OnOpenWindow(data);
        OnViewOpen((UIViewParam?)data);
    }

    protected sealed override void OnCloseWindow(bool destroy)
    {
        base.OnCloseWindow(destroy);
        OnViewClose().WrapErrors();
        if (destroy)
            OnViewDestroy();
    }

    protected sealed override void Updated() => OnViewUpdate(Time.Delta);
}
