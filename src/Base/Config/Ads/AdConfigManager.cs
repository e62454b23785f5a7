namespace Quelmar.ConfigHub.Ad;

/// <summary>The settings of videos, interstitials and offers for every kind of player. AdConfigHandle picks the player's.</summary>
public sealed class AdConfigManager() : ConfigManagerBase(new TableBook().Add<Common>().Add<RVAd>().Add<Bonus>().Add<InterstitialAd>().Add<Global>())
{
    static readonly PerRuntime<AdConfigManager> instance = new(() => new AdConfigManager());

    public static AdConfigManager Instance => instance.Value;

    public override string Guid => "config_ad";
    public override int VersionMinIOS => 20;
    public override int VersionMinAndroid => 20;
    protected override string Fallback => "Configs/UserGroup/ad";
}
