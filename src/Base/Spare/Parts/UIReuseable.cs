/// <summary>Holds a place for a cell, and has one only while the place lies within an area.</summary>
public class UIReuseable : Component
{
    Template? _childTemplate;
    SceneObject? _child;
    Box _availableRect;
    Action<SceneObject>? _initChildCallback;

    /// <param name="availableRect">In the world.</param>
    /// <param name="initChildCallback">Fills a cell that has just come.</param>
    public void Init(Template childTemplate, Box availableRect, Action<SceneObject> initChildCallback)
    {
        GiveBack();
        (_childTemplate, _availableRect, _initChildCallback) = (childTemplate, availableRect, initChildCallback);
        ObjectPoolManager.Instance.CreatePool(childTemplate, 0);
    }

    protected override void FixedUpdated()
    {
        if (!_availableRect.Contains(Object.Position.AsVector2()))
            GiveBack();
        else if (_child == null && _childTemplate != null)
            Borrow(_childTemplate);
    }

    protected override void Destroyed() => GiveBack();

    void Borrow(Template template)
    {
        _child = ObjectPoolManager.Instance.Spawn(template, Object);
        var rect = _child.MakeRect();
        (rect.AnchorMin, rect.AnchorMax) = (new(0.5f), new(0.5f));
        (rect.Size, _child.LocalPosition) = (Object.MakeRect().Size, Vector3.Zero);
        _initChildCallback?.Invoke(_child);
    }

    void GiveBack()
    {
        if (_child.Exists())
            ObjectPoolManager.Instance.Recycle(_child);
        _child = null;
    }
}
