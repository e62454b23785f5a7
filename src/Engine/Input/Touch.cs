using System.Numerics;

namespace Willowmend.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    /// <summary>The finger was lifted; the touch is gone in the next frame.</summary>
    Ended,
    /// <summary>Like <see cref="Ended"/>, but not by the player: the window lost the focus, say.</summary>
    Cancelled,
}

/// <summary>One finger, or the held mouse, in one frame. Points and ways are in layout units from the screen's lower left corner.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Movement)
{
    /// <summary>False in the frame in which the touch ends.</summary>
    public bool IsDown => Phase < TouchPhase.Ended;

    /// <summary>True while something of the interface that catches touches lies under the finger.</summary>
    public bool IsOnInterface { get; init; }
}
