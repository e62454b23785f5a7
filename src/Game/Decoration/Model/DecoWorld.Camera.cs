namespace Deco.World;

/// <summary>
/// The moves that the camera makes by itself. A scale of 1 is its usual distance, less is nearer. Each move calls back once:
/// with true when it has arrived, with false when something else took the camera away.
/// </summary>
public partial class DecoWorld
{
    /// <summary>Seconds of a long move.</summary>
    const float FocusTime = 1.5f;
    const float LongestMove = 2;
    const float PreviewTime = 0.5f;
    const float UsualScale = 1;
    const float ScaleWithoutSuggestion = 1.432f;
    const int FirstArea = 101;

    /// <summary>The area that opens without a move of the camera.</summary>
    const int SilentArea = 109;

    /// <summary>Between these points around the screen's middle nothing lies over the village, in world units at the usual distance.</summary>
    static readonly Vector2 leastFree = new(-3.3f, -4.4f), mostFree = new(2.3f, 4.8f);

    /// <summary>The same on the left while visitors have their buttons there.</summary>
    static readonly Vector2 leastBesideVisitors = new(-2.6f, leastFree.Y);

    /// <summary>A place that the player looks at is no farther from the screen's middle, in the same units.</summary>
    static readonly Vector2 mostAside = new(2, 3);

    /// <summary>The camera's scale for places that have none of their own.</summary>
    static float DefaultScale => DecorationConfigManager.Instance.GetGlobalConfigNumber("deco_camera_focus_default", UsualScale);

    /// <summary>Looks at a place from the distance that suits it.</summary>
    public void FocusNode(int nodeId, Action<bool>? onFinished = null) => FocusNode(NodeLib.GetValueOrDefault(nodeId), onFinished);

    /// <inheritdoc cref="FocusNode(int, Action{bool}?)"/>
    public void FocusNode(DecoNode? node, Action<bool>? onFinished = null) => lookAtNode(node, animate: true, ScaleOf(node), 1, onFinished);

    /// <summary>Looks at the middle of several places.</summary>
    public void focusNodeList(IReadOnlyCollection<DecoNode> nodes, float cameraScale, Action<bool>? onFinished = null)
    {
        var sum = nodes.Aggregate(Vector3.Zero, static (sum, node) => sum + (node.Graphic.CameraTipTransform?.Position ?? default));
        Focus(nodes.Count == 0 ? null : sum / nodes.Count, cameraScale, animate: true, 1, onFinished);
    }

    /// <param name="lift">How far over the middle of the screen the place is to be seen, in units of the layout.</param>
    public void lookAtNode(DecoNode? node, bool animate, float scale, float focusTime, Action<bool>? onFinished = null, float lift = 0) =>
        Focus(ViewOf(node, scale, lift), scale, animate, focusTime, onFinished);

    /// <summary>Looks at a place and takes the longer the farther it is, but never too long.</summary>
    /// <param name="speed">World units a second.</param>
    /// <param name="lift">As in <see cref="lookAtNode"/>.</param>
    public void lookAtNodeBySpeed(DecoNode? node, bool animate, float scale, int speed, Action<bool>? onFinished = null, float lift = 0)
    {
        var way = node?.Graphic.TipTransform is { } tip && DecoSceneRoot.Instance.mSceneCamera is var camera
            ? (tip.Position - camera.Object.Position).AsVector2().Length() : 0;
        lookAtNode(node, animate, scale, Math.Min(way / speed, LongestMove), onFinished, lift);
    }

    /// <summary>Shows the place where the player should go on, among those around it; without one, all of the village.</summary>
    public void LookAtSuggestNode()
    {
        if (GetSuggestNode() is { } node)
            Focus(HomeView(node, UsualScale), UsualScale, animate: false, 0);
        else
            Focus(PinchMap?.FinishPosition.Position, ScaleWithoutSuggestion, animate: false, 0);
    }

    /// <summary>
    /// Goes back to the view of the place where the player should go on, among those around it, and keeps the distance. Whoever
    /// has just spent something rarer than coins in another area stays there.
    /// </summary>
    public void LookAtSuggestNodeCurrentCameraSize(bool animate, float focusTime, DecoNode? from)
    {
        var next = GetSuggestNode();
        var node = from != null && from.Config.costId != (int)UserData.ResourceId.Coin && from.Area != next?.Area ? from : next;
        var scale = PinchMap?.CurrentCameraScale ?? UsualScale;
        if (node != null)
            Focus(HomeView(node, scale), scale, animate, focusTime);
    }

    /// <summary>Shows all of an area.</summary>
    public void FocusArea(int areaId, Action<bool>? onFinished = null) => PreviewArea(areaId, animate: true, 1, onFinished);

    public void PreviewModeArea(int areaId, bool animate) => PreviewArea(areaId, animate, PreviewTime);

    /// <summary>Shows an area, or a thing in it, for an event.</summary>
    public void focusActivityArea(int areaId, bool animate, Action<bool>? onFinished = null, SceneObject? anchor = null) =>
        PreviewArea(areaId, animate, PreviewTime, onFinished, anchor);

    /// <inheritdoc cref="focusActivityArea"/>
    public void FocusOnFestivalView(int areaId, SceneObject? anchor = null) => focusActivityArea(areaId, animate: true, anchor: anchor);

    /// <summary>The point of the world from which an area is measured.</summary>
    public Vector3 FindAreaBaseAnchor(int areaId) => PinchMap?.Object.Find($"Areas/{areaId}/BaseAnchor")?.Position ?? default;

    /// <summary>Returns to the distance that the camera had before its last move.</summary>
    public void FocusDefaultCameraSize(Action<bool> onFinished)
    {
        if (PinchMap is { } camera)
            camera.FocusDefaultCameraSize(onFinished);
        else
            onFinished(false);
    }

    /// <summary>Shows a new player the first area, while nothing can be touched. False in any other world.</summary>
    public bool TryWorldIntroduceCameraAnimation()
    {
        const float GlideSeconds = 1.8f;
        if (Id != 1 || PinchMap is not { } camera)
            return false;
        UIRoot.Instance.BlockInput(camera);
        PreviewArea(FirstArea, animate: false, 0);
        Focus(AreaLib[FirstArea].Graphic.CameraOut?.Position, UsualScale, animate: true, GlideSeconds, _ => UIRoot.Instance.EnableEventSystem = true);
        return true;
    }

    /// <summary>Leads over to the area that opens next.</summary>
    public void PlayAreaFinishCameraAnimation(int areaId, Action<bool>? onFinished = null) =>
        Focus(AreaLib.GetValueOrDefault(areaId)?.Graphic.CameraOut?.Position, UsualScale, animate: true, LongestMove, onFinished);

    /// <summary>Leads into an area and takes its mask away.</summary>
    public void PlayAreaUnlockCameraAnimation(int areaId, Action<bool>? onFinished = null)
    {
        if (areaId == SilentArea || !areas.TryGetValue(areaId, out var area))
        {
            onFinished?.Invoke(true);
            return;
        }
        Focus(area.Graphic.CameraIn?.Position, UsualScale, animate: true, FocusTime, hasArrived =>
        {
            area.RemoveMask();
            area.Graphic.RefreshMask();
            AudioManager.Instance.PlaySound("sfx_ui_area_unlock");
            onFinished?.Invoke(hasArrived);
        });
    }

    static float ScaleOf(DecoNode? node) => node?.Config.cameraFocus is > 0 and var own ? own : DefaultScale;

    /// <summary>From where the player sees a place, and no more clouds than he must.</summary>
    Vector3? ViewOf(DecoNode? node, float scale, float lift)
    {
        if (node?.Graphic.TipTransform is not { } tip || PinchMap is not { } camera)
            return null;
        var (place, aside) = (tip.Position.AsVector2(), mostAside * scale);
        var open = camera.OverOpenLand(place - new Vector2(0, lift * scale / Sprite.UnitsPerWorldUnit), scale);
        return new(Vector2.Clamp(open, place - aside, place + aside), 0);
    }

    /// <summary>
    /// From where the player sees the area of a place, and over it the place's bubble, which neither buttons nor clouds hide.
    /// Other bubbles of the area come out from behind the buttons as far as that one leaves them room.
    /// </summary>
    Vector3? HomeView(DecoNode node, float scale)
    {
        if (node.Area.Graphic.CameraIn is not { } anchor || PinchMap is not { } camera)
            return null;
        var home = anchor.Position.AsVector2();
        var places = node.Area.Nodes.Where(static open => open.SuggestTest).OrderBy(open => open == node ? int.MinValue : open.Config.suggestLevel).ToList();
        var (least, most) = (new Vector2(float.MinValue), new Vector2(float.MaxValue));
        foreach (var free in (ReadOnlySpan<Vector2>)[leastFree, leastBesideVisitors])
            foreach (var open in places)
            {
                var way = (open.Graphic.TipTransform ?? anchor).Position.AsVector2() - home;
                (least, most) = (Vector2.Clamp(way - mostFree * scale, least, most), Vector2.Clamp(way - free * scale, least, most));
            }
        return new(camera.OverOpenLand(home + Vector2.Clamp(Vector2.Zero, least, most), scale), 0);
    }

    void PreviewArea(int areaId, bool animate, float focusTime, Action<bool>? onFinished = null, SceneObject? anchor = null)
    {
        var area = AreaLib.GetValueOrDefault(areaId);
        Focus((anchor ?? area?.Graphic.CameraPreview)?.Position, area?.Config.previewScale ?? UsualScale, animate, focusTime, onFinished);
    }

    /// <summary>Without a point to go to, or a camera, nothing moves and the call comes back at once.</summary>
    void Focus(Vector3? point, float scale, bool animate, float focusTime, Action<bool>? onFinished = null)
    {
        if (point is not { } to || PinchMap is not { } camera)
        {
            onFinished?.Invoke(true);
            return;
        }
        if (animate)
        {
            camera.FocusPosition(to.AsVector2(), scale, focusTime, onFinished);
            return;
        }
        camera.FocusTargetPosition(to.AsVector2(), scale, clamp: true);
        onFinished?.Invoke(true);
    }
}
