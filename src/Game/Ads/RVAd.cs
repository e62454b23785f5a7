using Willowmend.Tables;

namespace Quelmar.ConfigHub.Ad;

/// <summary>A place in the game that offers a video, for one kind of player.</summary>
[Table("configs/ads/rvad", Document = "Configs/UserGroup/ad")]
public class RVAd : TableBase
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

    /// <summary>0 switches the place off.</summary>
    public int IfOpen;

    /// <summary>Seconds between two videos.</summary>
    [AtLeast(0)] public int ShowInterval;
    [AtLeast(0)] public int LimitPerDay;

    /// <summary>What a video earns; 0: the place pays by itself.</summary>
    [Refers(typeof(Bonus))] public int Bonus;
    public int SkipCD;
    public int[] LimitPerDayCoeffect = [];
    public int WatchTimes;

    /// <summary>Videos that the day's first, second, third reward takes.</summary>
    [AtLeast(1)] public int[] Price_idex = [];

    public override int GetID() => Id;
}
