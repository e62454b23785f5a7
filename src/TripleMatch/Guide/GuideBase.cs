namespace OutsideGuide;

/// <summary>Plays lessons, one step after the other, each until the player has done what it asks. Meanwhile the game stands still.</summary>
public abstract class GuideBase<T> : Manager<T> where T : GuideBase<T>, new()
{
    GuideWidgets? widgets;

    /// <summary>Made for the first lesson.</summary>
    protected GuideWidgets Widgets => widgets ??= new((result, kind, target) => GuideStepExecutor?.OnTouchMaskEvent(result, kind, target));

    /// <summary>The lesson that runs, or 0.</summary>
    public int CurrentGuideId { get; protected set; }

    /// <summary>The place of its step.</summary>
    public int CurrentStepId { get; private set; }
    public IReadOnlyList<GuideStep> CurrentGuideSteps { get; private set; } = [];
    public GuideStepExcutor? GuideStepExecutor { get; private set; }
    public bool IsRunning { get; private set; }

    /// <summary>Off, no lesson begins.</summary>
    public bool OpenGuide { get; set; } = true;

    /// <summary>Begins a lesson, in the place of one that runs.</summary>
    public void StartNewGuide(int guideId, IReadOnlyList<GuideStep> steps, bool isShowTip = false)
    {
        if (!OpenGuide)
            return;
        CurrentGuideId = guideId;
        if (!AddGuideCount(guideId))
            return;
        (CurrentGuideSteps, CurrentStepId, IsRunning) = (steps, 0, true);
        if (isShowTip)
            Widgets.Tip?.Show();
        ActionStep();
        TMatch.CommonEvent<int>.DispatchEvent(TMatch.EventEnum.GAMEGUIDE_START, CurrentGuideId);
    }

    /// <summary>Ends the lesson where it is. It counts as not learned.</summary>
    public virtual void Reset()
    {
        (IsRunning, GuideStepExecutor) = (false, null);
        (CurrentGuideId, CurrentStepId) = (0, 0);
        widgets?.Hide();
    }

    protected abstract GuideStepExcutor InitExecutor(GuideStep step);

    /// <summary>Notes that a lesson begins; false for one that need not.</summary>
    protected abstract bool AddGuideCount(int guideId);
    protected abstract void SaveGuide(int guideId);

    protected override void Updated()
    {
        if (!IsRunning)
            return;
        if (GuideStepExecutor!.IsStepFinished)
        {
            GuideStepExecutor.OnStepEnded();
            CurrentStepId++;
            ActionStep();
        }
        else if (!GuideStepExecutor.IsGuideCanContinue())
            GiveUp("what it points at is gone");
    }

    /// <summary>Begins the next step, or ends the lesson after its last one.</summary>
    void ActionStep()
    {
        if (CurrentStepId >= CurrentGuideSteps.Count)
        {
            OnGuideEnd();
            return;
        }
        var step = GuideStepExecutor = InitExecutor(CurrentGuideSteps[CurrentStepId]);
        try
        {
            step.OnStepBegan();
            StartRoutine(ShowWhenDue(step));
        }
        catch (Exception error)
        {
            GiveUp(error.ToString());
        }
    }

    IEnumerator ShowWhenDue(GuideStepExcutor step)
    {
        do
            yield return Wait.FrameEnd;
        while (step == GuideStepExecutor && !step.IsDue);
        if (step == GuideStepExecutor)
            step.ExecutorGuide();
    }

    void OnGuideEnd()
    {
        var ended = CurrentGuideId;
        SaveGuide(ended);
        Reset();
        TMatch.EventDispatcher.Instance.DispatchEvent(new GuideEvent("GuideFinished", ended));
        TMatch.CommonEvent<int>.DispatchEvent(TMatch.EventEnum.GAMEGUIDE_END, ended);
    }

    /// <summary>A lesson that cannot go on would hold up the game for ever.</summary>
    void GiveUp(string reason)
    {
        Log.Error($"Step {CurrentStepId + 1} of lesson {CurrentGuideId} cannot go on: {reason}");
        Reset();
    }
}
