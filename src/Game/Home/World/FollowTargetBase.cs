/// <summary>Keeps an element of the interface over a thing of the world, a little smaller when the camera is near.</summary>
public class FollowTargetBase : Component
{
    const float MinScale = 0.7f;
    const float MaxScale = 0.8f;

    SceneObject? target;

    public void FollowTarget(SceneObject? thing) => target = thing;

    protected override void LateUpdated()
    {
        if (!target.Exists() || DecoManager.Instance is not { EnableUpdate: true, CurrentWorld.PinchMap: { } camera })
            return;
        Object.Position = Interface.ToWorld(DecoSceneRoot.Instance.mSceneCamera.ToScreen(target.Position).AsVector2());
        Object.LocalScale = new((MinScale + MaxScale + (MaxScale - MinScale) * camera.GetRelativeCameraScale()) / 2);
    }
}
