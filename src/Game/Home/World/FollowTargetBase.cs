/// <summary>Keeps an element of the interface over a thing of the world, a little smaller when the camera is near.</summary>
public class FollowTargetBase : Component
{
    SceneObject? target;

    /// <summary>The element's scale at the nearest and at the farthest distance of the camera.</summary>
    [Field] public float MinScale { get; set; } = 0.7f;
    [Field] public float MaxScale { get; set; } = 0.8f;

    /// <summary>Where it stands from the thing, in units of the world.</summary>
    [Field] public Vector3 Offset { get; set; }

    public void FollowTarget(SceneObject? thing) => target = thing;

    protected override void LateUpdated()
    {
        if (!target.Exists() || DecoManager.Instance is not { EnableUpdate: true, CurrentWorld.PinchMap: { } camera })
            return;
        if (target.Layer == Interface.Layer)
        {
            Object.Position = target.Position;
            return;
        }
        Object.Position = Interface.ToWorld(camera.BesideButtons(DecoSceneRoot.Instance.mSceneCamera.ToScreen(target.Position + Offset).AsVector2()));
        Object.LocalScale = new((MinScale + MaxScale + (MaxScale - MinScale) * camera.GetRelativeCameraScale()) / 2);
    }
}
