/// <summary>Keeps the size of its object, whatever the scale of its parent.</summary>
public class KeepScale : Component
{
    Vector3 _orgScale = Vector3.One;

    protected override void Started() => _orgScale = Object.LocalScale;

    protected override void LateUpdated()
    {
        // Below a parent that has no size the last scale stays.
        if (Object.Parent is { LocalScale: { X: not 0, Y: not 0, Z: not 0 } above })
            Object.LocalScale = _orgScale / above;
    }
}
