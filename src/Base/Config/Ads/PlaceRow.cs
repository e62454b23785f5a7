namespace Quelmar.ConfigHub.Ad;

/// <summary>A place in the game that can show a video or an interstitial, for some kinds of players.</summary>
public abstract class PlaceRow : PlayerRow
{
    [Needed, OneOf(typeof(ADConstDefine))] public string PlaceId = "";

    /// <summary>0 switches the place off.</summary>
    public int IfOpen;
    [AtLeast(0)] public int LimitPerDay;
    public int WatchTimes;
}
