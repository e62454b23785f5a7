using Prexel.PluginStructs;

namespace Prexel;

/// <summary>Tells what the ad providers report, at once and on their thread.</summary>
public sealed class AdsEventDispatcher
{
    /// <summary>An ad is there, or an error says why none is.</summary>
    public event Action<AdsUnitDefine, SDKError?>? onAdsLoadFinish;
    public event Action<AdsUnitDefine, bool>? onAdsAvailabilityChanged;
    public event Action<AdsUnitDefine>? onAdsImpression;

    /// <summary>A rewarded ad was closed, and knows whether it was earned.</summary>
    public event Action<AdsUnitDefine>? onAdsWatched;

    /// <summary>An ad was closed, or an error says why it never showed.</summary>
    public event Action<AdsUnitDefine, SDKError?>? onAdsPlayFinish;
    public event Action<AdsUnitDefine>? onAdsClick;

    public void ProcessAdsLoaded(AdsUnitDefine unit, SDKError? error = null) => onAdsLoadFinish?.Invoke(unit, error);
    public void ProcessAdsPlayFinished(AdsUnitDefine unit, SDKError? error = null) => onAdsPlayFinish?.Invoke(unit, error);
    public void ProcessAdsWatched(AdsUnitDefine unit) => onAdsWatched?.Invoke(unit);
    public void ProcessAdsImpression(AdsUnitDefine unit) => onAdsImpression?.Invoke(unit);
    public void ProcessAdsClick(AdsUnitDefine unit) => onAdsClick?.Invoke(unit);
    public void ProcessAdsAvailabilityChanged(AdsUnitDefine unit, bool newState) => onAdsAvailabilityChanged?.Invoke(unit, newState);
}
