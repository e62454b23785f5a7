/*
 * Runs one lesson step on targets that were registered with DecoGuideManager under the step's id.
 * GuideMask reports touches, OnTouchMaskEvent decides whether they fulfil the step, and GuideBase
 * sees IsStepFinished in its next update and moves on.
 */
namespace OutsideGuide;

/// <summary>A step whose targets the game named beforehand.</summary>
public sealed class DecoGuideStepExecutor(GuideWidgets widgets, GuideStep stepInfo) : GuideStepExcutor(widgets, stepInfo)
{
    const float BetweenTouches = 0.1f;

    /// <summary>
    /// Lets the very first touch pass the check of the interval.
    /// </summary>
    double touchTiming = double.NegativeInfinity;

    /// <summary>Where a target is asked for, one must be there.</summary>
    public override bool IsGuideCanContinue() => StepInfo.finishType != 1 || datas.Any(data => data.Target != null);

    public override void OnTouchMaskEvent(GuideTouchMaskEnum result, UiEventKind kind, SceneObject? target)
    {
        if (IsStepFinished || Time.Seconds - touchTiming < BetweenTouches)
            return;
        // With finishType 0 a touch of whatever kind and place ends the step.
        if (StepInfo.finishType == 0)
            foreach (var data in datas)
                data.clickAnyWhereAction?.Invoke();
        else if (result == GuideTouchMaskEnum.Within)
        {
            // Leaves before touchTiming is set. So the press on an element does not block the
            // click that follows within 0.1 seconds.
            if (!IsMeant(kind, target))
                return;
            datas.First(data => data.Target == target).eventAction?.Invoke();
        }
        touchTiming = Time.Seconds;
        IsStepFinished = StepInfo.finishType == 0 || result == GuideTouchMaskEnum.Within;
    }

    /// <summary>An element is touched by a click, a thing of the world by the press alone.</summary>
    bool IsMeant(UiEventKind kind, SceneObject? target) =>
        StepInfo.finishType == 1 && target != null && datas.Any(data => data.Target == target) && (target.Rect == null || kind == UiEventKind.Click);

    /// <summary>
    /// Types and parameters are paired by place, and what is left over in the longer list is
    /// dropped. None yields one entry without a target.
    /// </summary>
    protected override IReadOnlyList<GuideStepData> FindTarget(int[] types, string[] parameters) =>
        [.. types.Zip(parameters).SelectMany(one => (DecoGuideTargetType)one.First switch
        {
            DecoGuideTargetType.UI => DecoGuideManager.Instance.FindUITarget(one.Second.ToInt()),
            DecoGuideTargetType.None => [new()],
            _ => throw new ArgumentOutOfRangeException("type", one.First, "There are no targets of this type."),
        })];
}
