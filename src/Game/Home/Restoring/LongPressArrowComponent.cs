namespace Decoration;

/// <summary>An arrow that fills under a resting finger: whoever holds on may change the look of the place.</summary>
public class LongPressArrowComponent : Component
{
    const float FillSeconds = 0.5f;

    Image fill = null!;

    public void Show(Vector2 screen)
    {
        Object.ActiveSelf = true;
        Object.LocalPosition = new(UIRoot.Instance.ScreenToLocal(new(screen, 0)), 0);
        fill.KillTweens();
        Tweens.Run(0, 1, FillSeconds, part => fill.FillAmount = part).Ease(Ease.Linear).Of(fill).WhenDone(Hide);
    }

    public void Hide() => Object.ActiveSelf = false;

    protected override void Created() => fill = Object.Find("Arrow")!.Get<Image>()!;
}
