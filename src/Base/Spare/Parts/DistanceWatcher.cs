/// <summary>Hides its object when it comes near to another one, or when that one is gone.</summary>
public class DistanceWatcher : Component
{
    const float NearSquared = 2;

    [Field] public SceneObject? reference { get; set; }

    protected override void Updated()
    {
        if (!reference.Exists() || Vector3.DistanceSquared(reference.Position, Object.Position) < NearSquared)
            Object.ActiveSelf = false;
    }
}
