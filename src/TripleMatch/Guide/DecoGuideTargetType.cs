namespace OutsideGuide;

/// <summary>Where a step's target comes from.</summary>
public enum DecoGuideTargetType
{
    None, Unlock, Change, Main, ItemBar, Collection,
    /// <summary>The game named it for the step.</summary>
    UI,
}
