namespace Willowmend.Engine;

public sealed partial class SceneObject
{
    Component[] components = [];

    internal Component[] ComponentArray => components;

    /// <summary>The components in order of adding.</summary>
    public IReadOnlyList<Component> Components => components;

    /// <summary>Adds a component. If the object is active, the component is created and activated inside this call.</summary>
    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        Take(component);
        return component;
    }

    /// <summary>Adds a component of a registered class by its name; null and a log line if there is none.</summary>
    public Component? Add(string className)
    {
        if (ComponentKind.Named(className) is { } kind)
            return Add(kind);
        Log.Error($"No component class \"{className}\" is registered; \"{Path}\" does without it.");
        return null;
    }

    public Component Add(ComponentKind kind)
    {
        var component = kind.Make();
        Take(component);
        return component;
    }

    /// <summary>The first component of this class, a class derived from it or this interface; null when there is none.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Looks on this object, then on its parents.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at != null; at = at.parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Looks on this object, then on those below it, depth first. Without <paramref name="hidden"/> it passes over switched-off branches below; this object's own state never matters.</summary>
    public T? GetBelow<T>(bool hidden = false) where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if ((hidden || child.activeSelf) && child.GetBelow<T>(hidden) is { } found)
                return found;
        return null;
    }

    /// <summary>All that <see cref="GetBelow{T}"/> could find, in the same order.</summary>
    public List<T> GetAllBelow<T>(bool hidden = false) where T : class
    {
        var found = new List<T>();
        GetAllBelow(found, hidden);
        return found;
    }

    /// <summary>Adds them to a list that the caller keeps, so that nothing is allocated.</summary>
    public void GetAllBelow<T>(List<T> into, bool hidden = false) where T : class
    {
        foreach (var component in components)
            if (component is T match)
                into.Add(match);
        foreach (var child in children)
            if (hidden || child.activeSelf)
                child.GetAllBelow(into, hidden);
    }

    internal void RemoveNow(Component component)
    {
        component.Enabled = false;
        component.CallDestroyed();
        components = [.. components.Where(other => other != component)];
        OrderChanged();
        Rect?.ContentChanged();
    }

    void Take(Component component)
    {
        ThrowIfGone();
        component.Join(this);
        components = [.. components, component];
        scene.Version++;
        Rect?.ContentChanged();
        if (IsActive)
            scene.Refresh(component);
    }
}
