namespace Makeover;

/// <summary>Lends the village's camera to a timeline level.</summary>
public sealed class CameraSystem
{
    /// <summary>Half the width that a level has, in world units.</summary>
    const float HalfWidth = 3.645f;
    const float Reach = 20000;

    readonly (Vector3 Position, Quaternion Rotation, float HalfHeight, float Near, float Far) old;

    public CameraSystem()
    {
        var thing = Camera.Object;
        old = (thing.Position, thing.Rotation, Camera.HalfHeight, Camera.Near, Camera.Far);
        (thing.Position, thing.Rotation) = (Vector3.Zero, Quaternion.Identity);
        (Camera.HalfHeight, Camera.Near, Camera.Far) = (HalfWidth / Camera.Aspect, -Reach, Reach);
    }

    static Camera Camera => DecoSceneRoot.Instance.mSceneCamera;

    /// <summary>Gives the camera back as it was.</summary>
    public void Release()
    {
        (Camera.Object.Position, Camera.Object.Rotation) = (old.Position, old.Rotation);
        (Camera.HalfHeight, Camera.Near, Camera.Far) = (old.HalfHeight, old.Near, old.Far);
    }
}
