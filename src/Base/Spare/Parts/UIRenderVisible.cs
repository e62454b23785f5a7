/// <summary>Shows a part of its object only while the object's flat collider is on the screen.</summary>
public class UIRenderVisible : Component
{
    const float ForcedSeconds = 5;

    FlatCollider? box;
    double forcedUntil;

    /// <summary>What is shown and hidden; without it the child "RenderNode".</summary>
    [Field] public SceneObject? firstChild { get; set; }

    /// <summary>Shows the part at once and for five seconds, wherever it is.</summary>
    public void ForceActive()
    {
        forcedUntil = Time.Seconds + ForcedSeconds;
        firstChild?.ActiveSelf = true;
    }

    protected override void Started()
    {
        box = Object.Get<FlatCollider>();
        firstChild ??= Object.Find("RenderNode");
    }

    protected override void LateUpdated()
    {
        if (box == null || !firstChild.Exists() || Time.Seconds < forcedUntil)
            return;
        var (min, max) = (Interface.ToWorld(Vector2.Zero), Interface.ToWorld(Layout.Size));
        var bounds = box.Bounds;
        firstChild.ActiveSelf = bounds.Max.X >= min.X
            && bounds.Max.Y >= min.Y
            && bounds.Min.X <= max.X
            && bounds.Min.Y <= max.Y;
    }
}
