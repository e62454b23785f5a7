using Prexel.PluginStructs;

namespace Prexel;

/// <summary>A plug-in that shows ads.</summary>
public abstract class IAdsProvider : IServiceProvider
{
    public abstract void Initialize();

    /// <summary>False when there is nothing to show; otherwise the play is reported when it has ended.</summary>
    public abstract bool PlayAds(AdsUnitDefine unit, string placement);
    public abstract bool IsAdsReady(AD_Type type);

    /// <summary>Asks for an ad of this kind, which will be reported when it is there.</summary>
    public abstract void HandleLoad(AD_Type type);
    public abstract void SetMuted(bool muted);
    public abstract bool IsMuted();
    public abstract void ShowBanner();
    public abstract void HideBanner();
    public abstract void ShowMRec();
    public abstract void HideMRec();
    public abstract void UpdateBannerPosition(float x, float y);
    public abstract void UpdateMRECPosition(float x, float y);
    public abstract void SetBannerWidth(float width);
    public abstract void SetTestDeviceAdvertisingIdentifiers(string adid);
}
