namespace OutsideGuide;

/// <summary>A step of a lesson while it runs: what it shows, and whether the player has done what it asks.</summary>
public abstract class GuideStepExcutor(GuideWidgets widgets, GuideStep stepInfo)
{
    readonly List<SceneObject> shown = [];

    public GuideStep StepInfo => stepInfo;
    public bool IsStepFinished { get; protected set; }

    /// <summary>What the step points at, as the code named it.</summary>
    protected IReadOnlyList<GuideStepData> datas { get; private set; } = [];

    /// <summary>What the player did in the step before may still have to be seen.</summary>
    public bool IsDue => datas.All(static data => data.isDue?.Invoke() != false);

    /// <summary>Whether the player can still do what the step asks.</summary>
    public virtual bool IsGuideCanContinue() => true;

    /// <summary>A touch on the darkness, or in one of its holes.</summary>
    public abstract void OnTouchMaskEvent(GuideTouchMaskEnum result, UiEventKind kind, SceneObject? target);

    public void OnStepBegan()
    {
        widgets.HideArrow();
        widgets.Mask?.Hide();
        if (stepInfo.voice != "")
            AudioManager.Instance.PlaySound(stepInfo.voice);
        datas = FindTarget(stepInfo.targetType, stepInfo.targetParam);
        foreach (var data in datas)
        {
            data.targetButtonAction?.Invoke();
            if (data.Target is { } target)
                shown.Add(target);
        }
    }

    public void OnStepEnded() => widgets.Hide();

    /// <summary>Shows the darkness, the fingers and the speaker. All targets have their places by then.</summary>
    public void ExecutorGuide()
    {
        shown.RemoveAll(target => !target.Exists());
        if (stepInfo.hasMask)
            widgets.Mask?.ChangeTarget(shown, stepInfo.radius, stepInfo.holeType, stepInfo.holeOffset, stepInfo.isTransparentMask, stepInfo.isNeedTrace);
        InitArrow();
        if (stepInfo.dialogKey == "")
            widgets.NpcSay?.Hide();
        else
            widgets.NpcSay?.NpcSay(stepInfo.dialogKey, PlaceOf(stepInfo.dialogPos), stepInfo.character, (DialogType)stepInfo.dialogType,
                (NpcPos)stepInfo.characterType, PlaceOf(stepInfo.characteroffset));
    }

    protected abstract IReadOnlyList<GuideStepData> FindTarget(int[] types, string[] parameters);

    void InitArrow()
    {
        if (stepInfo.isDrag && shown is [var from, var to, ..])
            widgets.FreeArrow()?.PointToTarget(from, to);
        else
            for (var i = 0; i < Math.Min(shown.Count, stepInfo.arrowType.Length); i++)
                if (stepInfo.arrowType[i] != 0)
                    widgets.FreeArrow()?.PointTo(shown[i], GuideMask.OffsetOf(GuideMask.At(stepInfo.fingerPos, i, "")), (GuideArrowType)stepInfo.arrowType[i], GuideMask.At(stepInfo.arrowParam, i, 0));
    }

    static Vector2 PlaceOf(int[] place) => new(GuideMask.At(place, 0, 0), GuideMask.At(place, 1, 0));
}
