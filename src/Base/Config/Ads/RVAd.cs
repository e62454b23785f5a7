namespace Quelmar.ConfigHub.Ad;

/// <summary>A place that offers a video.</summary>
[Table("configs/ads/rvad", Document = "Configs/UserGroup/ad")]
public class RVAd : PlaceRow
{
    /// <summary>Seconds between two videos.</summary>
    [AtLeast(0)] public int ShowInterval;

    /// <summary>What a video earns; 0: the place pays by itself.</summary>
    [Refers(typeof(Bonus))] public int Bonus;
    public int SkipCD;
    public int[] LimitPerDayCoeffect = [];

    /// <summary>Videos that the day's first, second, third reward takes.</summary>
    [AtLeast(1)] public int[] Price_idex = [];
}
