/// <summary>Finds the parts of a template that its controller counts on, and reports those that are missing.</summary>
public static class TemplateParts
{
    /// <summary>The part at a path of child names, or null.</summary>
    public static SceneObject? NeededPart(this SceneObject top, string path, string controller)
    {
        var part = top.Find(path);
        if (part == null)
            DebugUtil.LogError("GetItem failed, window controller name : {0},  key = {1}", controller, path);
        return part;
    }

    /// <summary>The component of a part, or null. A missing part was reported when it was looked for.</summary>
    public static T? NeededComponent<T>(this SceneObject? part, string controller) where T : class
    {
        var component = part?.Get<T>();
        if (part != null && component == null)
            DebugUtil.LogError("GetItem failed, window controller name : {0},  game object name = {1}, Component type:{2}", controller, part.Name, typeof(T).Name);
        return component;
    }
}
