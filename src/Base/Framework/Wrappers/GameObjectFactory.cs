namespace Framework;

/// <summary>Makes scene objects that outlive the scene below one common root, and copies of templates.</summary>
public static class GameObjectFactory
{
    static readonly PerRuntime<SceneObject> root = new();

    /// <summary>The common root, made anew if it was destroyed.</summary>
    public static SceneObject GetDefaultRoot()
    {
        if (!root.Existing.Exists())
            root.Existing = new SceneObject("GameObjectFactoryRoot") { Survives = true };
        return root.Existing!;
    }

    public static SceneObject Create(bool dontDestroyOnLoad) => new("GameObject", GetDefaultRoot()) { Survives = dontDestroyOnLoad };

    public static void Destroy(SceneObject? go) => go?.Destroy();

    /// <summary>A copy below a parent, or beside the template without one; null for a missing template.</summary>
    public static SceneObject? Clone(SceneObject? templateGo, SceneObject? parObj)
    {
        if (!templateGo.Exists())
            return null;
        var parent = parObj.Exists() ? parObj : templateGo.Parent;
        return templateGo.Copy(parent, parent == null ? Placing.KeepLocal : Placing.KeepWorld);
    }
}
