namespace OutsideGuide;

/// <summary>Where a touch met the darkness.</summary>
public enum GuideTouchMaskEnum
{
    /// <summary>In a hole.</summary>
    Within,
    Outside,
}

/// <summary>How the darkness leaves a target free.</summary>
public enum GuideMaskType
{
    Circle, Rectangle,
    /// <summary>The target is lifted over it.</summary>
    ChangeOrder,
}

/// <summary>The side on which a character stands.</summary>
public enum NpcPos { Left, Right }

/// <summary>What a character's words stand in.</summary>
public enum DialogType
{
    /// <summary>Nothing.</summary>
    None,
    /// <summary>A bubble of somebody on this side.</summary>
    Left, Right,
}

/// <summary>What points at a target. Its name is that of a part of the template.</summary>
public enum GuideArrowType { None, Down, Up, FingerRightDown, FingerRightUp, FingerLeftDown, FingerLeftUp }
