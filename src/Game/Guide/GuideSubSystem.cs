/// <summary>
/// The tutorial as the rest of the game sees it: the step that shows, what it allows, and what it can point at. Without a step
/// everything is allowed, and every position counts as finished.
/// </summary>
public class GuideSubSystem : GlobalSystem<GuideSubSystem>
{
    readonly Dictionary<GuideTargetType, (SceneObject Target, SceneObject? MoveTo)> targets = [];

    /// <summary>The step that shows, or null.</summary>
    public TableGuide? CurrentConfig { get; set; }

    public bool IsShowingGuide() => CurrentConfig is { isWeak: false };
    public bool IsTargetTypeGuide(GuideTargetType type) => CurrentConfig?.targetType == (int)type;

    /// <summary>Whether taps may make or use things now.</summary>
    public bool CanProduct() => CurrentConfig?.canProduct ?? true;
    public bool CanEnterGame() => CurrentConfig is not { maskEnterGame: true };
    public bool CanBackHome() => CurrentConfig?.canBackHome ?? true;
    public bool AutoChoose() => IsShowingGuide() && CurrentConfig!.autoChose;

    /// <summary>The cell that a thing must be dragged from; below 1 for any.</summary>
    public int MergeStartIndex() => CurrentConfig?.mergeStartIndex ?? -1;

    /// <summary>The cell that it must be dropped on.</summary>
    public int MergeEndIndex() => CurrentConfig?.mergeEndIndex ?? -1;

    public bool isFinished(GuideTriggerPosition position) => CurrentConfig?.triggerPosition != (int)position;

    /// <summary>Whether a step of this position shows now.</summary>
    public bool Trigger(GuideTriggerPosition position, string? param = null) =>
        !isFinished(position) && (string.IsNullOrEmpty(param) || CurrentConfig!.triggerParam == param);

    /// <summary>What the player has to act on to finish the steps of a position.</summary>
    public IReadOnlyList<string> GetActionParams(GuideTriggerPosition position) => isFinished(position) || CurrentConfig!.finishParam == "" ? [] : [CurrentConfig.finishParam];

    /// <summary>The thing that the player has to act on now, or -1.</summary>
    public int GetIntActionParams() => int.TryParse(CurrentConfig?.finishParam, CultureInfo.InvariantCulture, out var id) ? id : -1;

    /// <summary>The player did something to a target: ends the step that waited for it.</summary>
    public void FinishCurrent(GuideTargetType sourceTarget, string? finishParam = null)
    {
        if (IsTargetTypeGuide(sourceTarget) && (CurrentConfig!.finishParam == "" || CurrentConfig.finishParam == finishParam))
            CurrentConfig = null;
    }

    /// <summary>Takes the step away, whatever it waits for.</summary>
    public void CloseCurrent() => CurrentConfig = null;

    /// <summary>Says what a step can point at, and where a thing has to be moved.</summary>
    public void RegisterTarget(GuideTargetType type, SceneObject target, SceneObject? moveToTarget = null) => targets[type] = (target, moveToTarget);
    public void ClearTarget(GuideTargetType type) => targets.Remove(type);
    public SceneObject? GetTarget(GuideTargetType type) => targets.GetValueOrDefault(type).Target;
    public SceneObject? GetMoveTarget(GuideTargetType type) => targets.GetValueOrDefault(type).MoveTo;
}
