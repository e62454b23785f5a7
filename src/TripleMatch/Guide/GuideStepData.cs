namespace OutsideGuide;

/// <summary>What a step points at, and what happens when the player does as he is told.</summary>
public sealed class GuideStepData
{
    public SceneObject? target;

    /// <summary>Finds a target that is not there yet when the lesson begins.</summary>
    public Func<SceneObject?>? eventTarget;

    /// <summary>The step shows itself once this is so; at once without it.</summary>
    public Func<bool>? isDue;

    /// <summary>Runs when the step begins, before anybody asks where the target is.</summary>
    public Action? targetButtonAction;

    /// <summary>Runs when the player touches the target.</summary>
    public Action? eventAction;

    /// <summary>What the player may do in place of it.</summary>
    public GuideStepData? instead;

    /// <summary>Runs when any touch ends the step.</summary>
    public Action? clickAnyWhereAction;

    /// <summary>The target, if it is there.</summary>
    public SceneObject? Target => target.Exists() ? target : eventTarget?.Invoke() is { } late && late.Exists() ? late : null;
}
