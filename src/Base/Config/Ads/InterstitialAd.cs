namespace Quelmar.ConfigHub.Ad;

/// <summary>A moment that can show an interstitial.</summary>
[Table("configs/ads/interstitialad", Document = "Configs/UserGroup/ad")]
public class InterstitialAd : PlaceRow
{
    /// <summary>Seconds between two of them.</summary>
    [AtLeast(0)] public int Interval;

    /// <summary>The player level from which it shows; 0: as in <see cref="Common"/>.</summary>
    [AtLeast(0)] public int UnlockLevel;
}
