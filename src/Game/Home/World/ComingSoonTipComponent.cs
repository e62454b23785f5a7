/// <summary>The promise of more at the end of the road. A tap lets it speak.</summary>
public class ComingSoonTipComponent : FollowTargetBase
{
    protected override void Created()
    {
        LocalizeText.AddBelow(Object);
        Object.Get<Button>()!.Clicked += () => Object.Find("Tips")!.Get<Animator>()!.Play(UIAnimationConst.Appear);
    }
}
