using Willowmend.Tables;

namespace Quelmar.ConfigHub.Ad;

/// <summary>A moment of the game that can show an interstitial, for one kind of player.</summary>
[Table("configs/ads/interstitialad", Document = "Configs/UserGroup/ad")]
public class InterstitialAd : TableBase
{
    [Unique, AtLeast(1)] public int Id;

    /// <summary>11 and 12 for one kind of device, 21 and 22 for the other; the second of each outside the US.</summary>
    [Needed] public int[] PlatformGroup = [];

    /// <summary>Values of <see cref="CommercialUserType"/>.</summary>
    [Needed] public int[] SubUserGroup = [];

    /// <summary>Groups of the server; they count only while the tables that ship with the game are in use.</summary>
    [Needed] public int[] UserGroup = [];
    public int[] MaxpayGroup = [];
    public int[] ActiveGroup = [];
    [Needed] public string PlaceId = "";

    /// <summary>0 switches the moment off.</summary>
    public int IfOpen;

    /// <summary>Seconds between two of them.</summary>
    [AtLeast(0)] public int Interval;
    [AtLeast(0)] public int LimitPerDay;

    /// <summary>The player level from which it shows; 0: as in <see cref="Common"/>.</summary>
    [AtLeast(0)] public int UnlockLevel;
    public int WatchTimes;

    public override int GetID() => Id;
}
