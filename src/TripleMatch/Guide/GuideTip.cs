namespace OutsideGuide;

/// <summary>Tells at the lower edge that a lesson is on.</summary>
public sealed class GuideTip : GuideGraphicBase
{
    const float HideSeconds = 1;

    public override void Show()
    {
        base.Show();
        Object.Get<Animator>()?.Play("GuideMask_BottomGroup_appear");
    }

    public override void Hide()
    {
        if (!IsShow())
            return;
        Object.Get<Animator>()?.Play("GuideMask_BottomGroup_disappear");
        After(HideSeconds, base.Hide);
    }
}
