namespace Decoration;

/// <summary>What the shown world hangs below, and the camera over it.</summary>
public sealed class DecoSceneRoot : Manager<DecoSceneRoot>
{
    /// <summary>Before all that stands.</summary>
    const float Distance = 10;

    /// <summary>Behind the ground.</summary>
    const float Depth = 1000;

    public SceneObject mRoot { get; private set; } = null!;
    public Camera mSceneCamera { get; private set; } = null!;

    /// <summary>Off while nobody can see the world, which rests then with all that hangs over it.</summary>
    public bool IsSeen
    {
        set
        {
            mSceneCamera.Enabled = value;
            mRoot.Rests = UIRoot.Instance.mWorldUIRoot.Rests = !value;
        }
    }

    protected override void InitImmediately()
    {
        mRoot = new SceneObject("World", Object);
        mSceneCamera = new SceneObject("WorldCamera", Object) { LocalPosition = new(0, 0, -Distance) }.Add<Camera>();
        mSceneCamera.Far = Depth;
        mSceneCamera.IsMain = true;
        mSceneCamera.Background = Color.Parse("#8FCF62");
    }
}
