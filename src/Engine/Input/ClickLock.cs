namespace Willowmend.Engine;

/// <summary>Lets one click through in a while, whichever button it comes from, and none while several fingers are on the screen.</summary>
public sealed class ClickLock
{
    double closedUntil;

    /// <summary>Real seconds for which a click locks out all others.</summary>
    public float Seconds { get; set; } = 0.5f;

    /// <summary>True for a click that may act, which closes the lock behind it.</summary>
    public bool Pass()
    {
        if (Time.RealSeconds < closedUntil || Runtime.Current.Input.Touches.Count > 1)
            return false;
        closedUntil = Time.RealSeconds + Seconds;
        return true;
    }
}
