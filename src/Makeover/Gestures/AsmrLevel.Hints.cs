namespace MiniGame;

/// <summary>What the hint says besides the hand's own movement.</summary>
public enum AsmrHintType { None, Once, Loop }

/// <summary>The hand that shows the way, and Robin's, which is the second one.</summary>
public sealed partial class AsmrLevel
{
    const float WaySeconds = 1, RestSeconds = 0.5f;
    const float WideRing = 2.2f;

    SceneObject hint = null!, doubleHint = null!, otherHand = null!, ring = null!;
    Puppet hand = null!;

    public bool TipShowing => hint.ActiveSelf;

    /// <summary>Shows the hint somewhere. One that is there already only moves.</summary>
    public void ShowGuideHand(bool show, Vector2 at = default, AsmrHintType type = AsmrHintType.None)
    {
        hint.KillTweens();
        hint.LocalPosition = new(at, 0);
        if (hint.ActiveSelf == show)
            return;
        hint.ActiveSelf = show;
        hint.Find("vfx_hint")!.ActiveSelf = type == AsmrHintType.Once;
        hint.Find("vfx_batter")!.ActiveSelf = type == AsmrHintType.Loop;
        if (show && hand.Current is { } movement)
            movement.Time = 0;
    }

    /// <summary>The hand makes a movement over and over; without a name there is none, only the hint's rings.</summary>
    public void PlayHandAnim(string movement, Vector2 at, AsmrHintType type = AsmrHintType.None)
    {
        hand.Object.ActiveSelf = movement != "";
        ShowGuideHand(true, at, type);
        hand.Play(movement, loops: true, blendOver: 0);
    }

    /// <summary>The hand takes hold of something and shows where it goes, until it is stopped.</summary>
    public void PlayDragTip(Vector3 from, Vector3 to)
    {
        hand.Object.ActiveSelf = true;
        ShowGuideHand(true, from.AsVector2());
        var held = hand.Play("hold", blendOver: 0)?.Length ?? 0;
        new Sequence().ThenWait(held).Then(hint.MoveTo(new(to.AsVector2(), 0), WaySeconds).Ease(Ease.SineInOut)).ThenWait(RestSeconds).Loop();
    }

    public void StopDragTip() => ShowGuideHand(false);

    public void ShowDoubleHand(bool show, Vector2 at = default)
    {
        doubleHint.LocalPosition = new(at, 0);
        doubleHint.ActiveSelf = show;
    }

    /// <summary>Shows Robin's hand where the second finger is.</summary>
    public void ShowOtherHand(Vector2? at)
    {
        otherHand.ActiveSelf = at != null;
        if (at is not { } finger)
            return;
        otherHand.LocalPosition = new(finger, 0);
        // A left hand comes from the left.
        otherHand.LocalScale = new(finger.X < camera.ToWorld(new(Runtime.Current.Input.Position, 0)).X ? -1 : 1, 1, 1);
    }

    /// <summary>Shows how far something is held, from 0 to 1; null hides it.</summary>
    public void ShowRing(float? progress, Vector2 at = default)
    {
        ring.ActiveSelf = progress != null;
        ring.LocalPosition = new(at, 0);
        ring.LocalScale = new(float.Lerp(WideRing, 1, progress ?? 0));
        ring.LocalAngles = new(0, 0, -360 * (progress ?? 0));
    }

    void InitTips()
    {
        hint = gameObject.Find("GuideHand")!;
        hand = hint.Find("GuideHand")!.Get<Puppet>()!;
        doubleHint = gameObject.Find("DoubleHand")!;
        otherHand = gameObject.Find("OtherHand")!;
        ring = gameObject.Find("HoldRing")!;
    }
}
