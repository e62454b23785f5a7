namespace Decoration;

/// <summary>What the shown world hangs below, and the camera over it.</summary>
public sealed class DecoSceneRoot : Manager<DecoSceneRoot>
{
    public SceneObject mRoot { get; private set; } = null!;
    public Camera mSceneCamera { get; private set; } = null!;

    protected override void InitImmediately()
    {
        mRoot = new SceneObject("World", Object);
        mSceneCamera = new SceneObject("WorldCamera", Object) { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        mSceneCamera.IsMain = true;
        mSceneCamera.Background = Color.Parse("#8FCF62");
    }
}
