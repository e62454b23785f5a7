namespace Decoration;

/// <summary>What the shown world hangs below, and the camera over it.</summary>
public sealed class DecoSceneRoot : Manager<DecoSceneRoot>
{
    /// <summary>Before the nearest fog and behind the ground.</summary>
    const float Distance = 100;
    const float Depth = 2000;

    public SceneObject mRoot { get; private set; } = null!;
    public Camera mSceneCamera { get; private set; } = null!;

    protected override void InitImmediately()
    {
        mRoot = new SceneObject("World", Object);
        mSceneCamera = new SceneObject("WorldCamera", Object) { LocalPosition = new(0, 0, -Distance) }.Add<Camera>();
        mSceneCamera.Far = Depth;
        mSceneCamera.IsMain = true;
        mSceneCamera.Background = Color.Parse("#8FCF62");
    }
}
