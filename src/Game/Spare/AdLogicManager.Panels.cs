using static ZorvanSDK.Network.API.Protocol.BiEventCommon.Types;

/// <summary>This part shows an ad if nothing speaks against it, also one of the kinds that have no place in the game. The answer tells whether it tries.</summary>
public partial class AdLogicManager
{
    public bool ShouldShowBanner(string placementId) => ReasonAgainst(AD_Type.Banner, placementId) == null;
    public bool ShouldShowMrec(string placementId) => ReasonAgainst(AD_Type.Mrec, placementId) == null;
    public bool ShouldShowOfferWall(string placementId) => ReasonAgainst(AD_Type.OfferWall, placementId) == null;

    public bool TryShowRewardedVideoInternal(string placementId, Action<bool> cb) =>
        Try(ShouldShowRV(placementId, withBI: false), () => PlayRV(placementId, cb));

    public bool TryShowInterstitialInternal(string placementId, Action<bool> cb) =>
        Try(ShouldShowInterstitial(placementId, withBI: true), () => PlayInterstital(placementId, cb));

    public bool TryShowBannerInternal(string placementId) => Try(ShouldShowBanner(placementId), AdsManager.Instance.ShowBanner);
    public bool TryShowMrecrInternal(string placementId) => Try(ShouldShowMrec(placementId), AdsManager.Instance.ShowMrec);

    /// <param name="name">Whose wall it is.</param>
    /// <param name="show_pre_callback">Hears false when there is none to show.</param>
    /// <param name="show_post_callback">Hears afterwards whether it was shown.</param>
    public bool TryShowOfferWallInternal(string placementId, string name, int wait_request_millisecond, Action<bool>? show_pre_callback, Action<bool>? show_post_callback)
    {
        if (!ShouldShowOfferWall(placementId))
            return false;
        Report(CommonMonetizationAdEventType.CommonMonetizationEventOfferwallAdDisplay, placementId);
        BIManager.Instance.LocalBackupImmediately();
        return AdsManager.Instance.ShowOfferwall(name, wait_request_millisecond, show_pre_callback, isShown =>
        {
            if (isShown)
                Report(CommonMonetizationAdEventType.CommonMonetizationEventOfferwallAdDisplaySuccess, placementId);
            show_post_callback?.Invoke(isShown);
        });
    }

    static bool Try(bool isAllowed, Action show)
    {
        if (isAllowed)
            show();
        return isAllowed;
    }
}
