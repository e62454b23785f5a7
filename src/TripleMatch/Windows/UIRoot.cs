namespace TMatch;

/// <summary>Where the windows of this game stand: in the same interface as the village's, which lie below them.</summary>
public sealed class UIRoot : Manager<UIRoot>
{
    public Canvas mRootCanvas => global::UIRoot.Instance.mRootCanvas;
    public SceneObject mRoot => global::UIRoot.Instance.mUIRoot;
    public Camera mUICamera => global::UIRoot.Instance.mUICamera;

    /// <summary>Makes a window from its template; null, after a line in the log, without one.</summary>
    public UIWindow? CreateWindow(string windowName, Type window)
    {
        if (!Runtime.Current.Assets.Has<Template>(windowName))
        {
            Log.Error($"{nameof(UIRoot)}.CreateWindow, cannot find window resource : {windowName}");
            return null;
        }
        return (UIWindow)ResourcesManager.Instance.LoadResource<Template>(windowName)!.Make(mRoot).Add(ComponentKind.Of(window));
    }

    protected override void InitImmediately() => ResourcesManager.Instance.AddAtlasPrefix("TMatch/");
}
