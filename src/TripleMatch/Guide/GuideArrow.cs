/*
 * Points at a target with one of the parts below Root, chosen by the name of its GuideArrowType.
 * PointTo follows its target each frame, while PointToTarget loops a drag between two places. Both
 * share tweener, so Show stops the old movement before a new one starts.
 */
namespace OutsideGuide;

/// <summary>An arrow or a finger that points at a target and goes along with it.</summary>
public sealed class GuideArrow : GuideGraphicBase
{
    const float Bob = 50, BobSeconds = 0.6f, DragSeconds = 1;

    SceneObject root = null!;
    SceneObject? target;
    Vector2 offset;
    Tween? tweener;

    public void PointTo(SceneObject pos, Vector2 offset, GuideArrowType arrowType, int param)
    {
        (target, this.offset) = (pos, offset);
        var shown = Show(arrowType);
        // Places it at once, not only at the next LateUpdated.
        Follow();
        // The part moves inside root while Follow moves root, so the two do not disturb each
        // other.
        if (arrowType is GuideArrowType.Down or GuideArrowType.Up)
            tweener = shown.MoveTo(new(0, arrowType == GuideArrowType.Down ? Bob : -Bob, 0), BobSeconds).Ease(Ease.Linear).Swing();
        else
            shown.GetBelow<Animator>()?.Play(param != 0 ? "LongPress" : "Click");
    }

    /// <summary>A finger drags from one target to another, again and again.</summary>
    public void PointToTarget(SceneObject pos1, SceneObject pos2)
    {
        Show(GuideArrowType.FingerRightDown);
        root.LocalPosition = PlaceOf(pos1);
        // Both places are read once. Follow would also write root's position, so target must be
        // null here, as Hide leaves it.
        tweener = root.MoveTo(PlaceOf(pos2), DragSeconds).Ease(Ease.Linear).Loop();
    }

    public override void Hide()
    {
        tweener?.Kill();
        target = null;
        base.Hide();
    }

    protected override void Created() => root = Object.Find("Root")!;

    protected override void LateUpdated() => Follow();

    /// <summary>Shows one of the things that can point, and returns it.</summary>
    SceneObject Show(GuideArrowType kind)
    {
        tweener?.Kill();
        base.Show();
        foreach (var part in root.Children)
            part.ActiveSelf = part.Name == kind.ToString();
        var shown = root.Find(kind.ToString())!;
        // A stopped swing can leave the part off its middle.
        shown.LocalPosition = Vector3.Zero;
        return shown;
    }

    void Follow()
    {
        // If the target is destroyed, the arrow stays where it was last.
        if (target.Exists())
            root.LocalPosition = PlaceOf(target) + new Vector3(offset, 0);
    }

    Vector3 PlaceOf(SceneObject thing) => Object.PointToLocal(TutorialMask.Middle(thing)) with { Z = 0 };
}
