namespace TMatch;

/// <summary>What a view is told when it opens.</summary>
public abstract class UIViewParam : UIWindowData;

/// <summary>A window that names its template in an <see cref="AssetAddressAttribute"/>, and may hold views of its own.</summary>
public abstract class UIView : UIWindowControllerEx
{
    readonly List<UIView> childViews = [];

    protected virtual void OnViewOpen(UIViewParam? param) { }

    protected virtual async Task OnViewClose()
    {
        for (var i = 0; i < childViews.Count; i++)
            await childViews[i].OnViewClose();
    }

    protected virtual void OnViewDestroy() => childViews.ForEach(view => view.OnViewDestroy());

    protected virtual void OnViewUpdate(float deltaTime) => childViews.ForEach(view => view.OnViewUpdate(deltaTime));

    protected T AddChildView<T>(SceneObject on, UIViewParam? param = null) where T : UIView, new()
    {
        var view = on.Add<T>();
        childViews.Add(view);
        view.OnViewOpen(param);
        return view;
    }

    protected void RemoveChildView(UIView view) => childViews.Remove(view);

    protected override void OnOpenWindow(UIWindowData? data) => OnViewOpen((UIViewParam?)data);

    protected override void OnCloseWindow(bool destroy)
    {
        OnViewClose().WrapErrors();
        if (destroy)
            OnViewDestroy();
    }

    protected override void Updated() => OnViewUpdate(Time.Delta);
}

/// <summary>A view that lies over others and says so.</summary>
public abstract class UIPopup : UIView
{
    /// <summary>What a touch beside the pop-up does; nothing without it.</summary>
    protected virtual Action? EmptyCloseAction => null;
}
