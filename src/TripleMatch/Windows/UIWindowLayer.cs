namespace TMatch;

/// <summary>The band that a window is drawn in. A higher one lies over all lower ones.</summary>
public enum UIWindowLayer { None, BackGround, Normal, NormalTop, Guide, Tips, Notice, Effect, Waiting, Loading, Max }

public enum UIWindowType
{
    /// <summary>Closes all others when it opens, and pauses while something lies over it.</summary>
    FullScreen,
    /// <summary>Takes the back key.</summary>
    Popup,
    Fixed,
}
