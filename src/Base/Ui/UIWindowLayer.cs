/// <summary>The band that a window is drawn in. A higher one lies over all lower ones.</summary>
public enum UIWindowLayer { None, Under, Currency, Normal, Tips, Notice, Waiting, Max }

public enum UIWindowType
{
    Normal,
    /// <summary>Counts as a pop-up for whoever waits until none is open.</summary>
    PopupTip,
    /// <summary>Stays when others are closed.</summary>
    Fixed,
}
