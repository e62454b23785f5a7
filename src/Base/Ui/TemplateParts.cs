/// <summary>Finds the parts of a template that its controller counts on, and reports those that are missing.</summary>
public static class TemplateParts
{
    /// <summary>The part at a path of child names, or null.</summary>
    public static SceneObject? NeededPart(this SceneObject top, string path, string controller)
    {
        var part = top.Find(path);
        if (part == null)
            Log.Error($"GetItem failed, window controller name : {controller},  key = {path}");
        return part;
    }

    /// <summary>The component of a part, or null. A missing part was reported when it was looked for.</summary>
    public static T? NeededComponent<T>(this SceneObject? part, string controller) where T : class
    {
        var component = part?.Get<T>();
        if (part != null && component == null)
            Log.Error($"GetItem failed, window controller name : {controller},  game object name = {part.Name}, Component type:{typeof(T).Name}");
        return component;
    }
}
