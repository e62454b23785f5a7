/// <summary>Keeps an element of the interface over a thing of the world, a little smaller when the camera is near. Where the village's buttons would lie over it, it stands beside them.</summary>
public class FollowTargetBase : Component
{
    /// <summary>What buttons say is wider than they are.</summary>
    const float Gap = 16;

    /// <summary>The part of its way aside that it makes in a second.</summary>
    const float AsideSpeed = 10;

    SceneObject? target;
    float aside;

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
        var place = DecoSceneRoot.Instance.mSceneCamera.ToScreen(target.Position + Offset).AsVector2();
        Object.LocalScale = new((MinScale + MaxScale + (MaxScale - MinScale) * camera.GetRelativeCameraScale()) / 2);
        Object.Position = Interface.ToWorld(place);
        aside += (WayBesideButtons(place.X) - aside) * Math.Min(1, AsideSpeed * Time.Delta);
        Object.Position = Interface.ToWorld(place + new Vector2(aside, 0));
    }

    /// <summary>What leaves the screen goes below the buttons.</summary>
    float WayBesideButtons(float place)
    {
        if (place is < 0 or > Layout.Width || UIHomeMainController.mainController is not { } window)
            return 0;
        var (own, left, right) = (BoxOf(Object), BoxOf(window.LeftButtons), BoxOf(window.RightButtons));
        return (IsBeside(left) ? Math.Max(0, left.Max.X + Gap - own.Min.X) : 0)
            + (IsBeside(right) ? Math.Min(0, right.Min.X - Gap - own.Max.X) : 0);

        bool IsBeside(Box column) => own.Min.Y < column.Max.Y && column.Min.Y < own.Max.Y;
    }

    static Box BoxOf(SceneObject element)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        element.Rect!.WorldCorners(corners);
        var (least, most) = (Interface.ToScreen(corners[0]), Interface.ToScreen(corners[2]));
        return new(least, most - least);
    }
}
