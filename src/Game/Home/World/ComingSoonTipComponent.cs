/// <summary>The promise of more at the end of the road.</summary>
public class ComingSoonTipComponent : FollowTargetBase;
