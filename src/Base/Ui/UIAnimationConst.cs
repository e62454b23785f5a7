/// <summary>The animation states that windows play when they open and close.</summary>
public static class UIAnimationConst
{
    public const string Appear = "appear";
    public const string DisAppear = "disappear";
}
