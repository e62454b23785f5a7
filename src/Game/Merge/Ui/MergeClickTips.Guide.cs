/// <summary>What the tutorial teaches at the bar.</summary>
public partial class MergeClickTips
{
    static GuideSubSystem Guide => GuideSubSystem.Instance;

    /// <summary>While a step teaches to skip a wait, that costs nothing.</summary>
    static bool IsSpeedUpTaught => Guide.IsTargetTypeGuide(GuideTargetType.BoxSpeedUp)
        || Guide.IsTargetTypeGuide(GuideTargetType.CdProductSpeedUp)
        || Guide.IsTargetTypeGuide(GuideTargetType.ChoseCdProduct);

    void RegisterTargets()
    {
        Guide.RegisterTarget(GuideTargetType.BoxOpen, timeBtn);
        Guide.RegisterTarget(GuideTargetType.BoxSpeedUp, speedBtn);
        Guide.RegisterTarget(GuideTargetType.CdProductSpeedUp, speedBtn);
        Guide.RegisterTarget(GuideTargetType.ClickInfoButton, tipsBtn);
    }

    /// <summary>A wait is over, whether the player skipped it or sat it out: goes on with the next step.</summary>
    static void FinishSpeedUpSteps()
    {
        Guide.FinishCurrent(GuideTargetType.BoxSpeedUp);
        Guide.FinishCurrent(GuideTargetType.CdProductSpeedUp);
        MergeGuideLogic.Instance.CheckChoseItemGuide();
        MergeGuideLogic.Instance.CheckProductFinish();
    }
}
