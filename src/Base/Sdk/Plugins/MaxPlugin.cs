/*
 * Adapts one ad client to the game's ad reporting: requests go down to the client, and its notices
 * come back through the Happened event. Initialize reads the unit ids, subscribes and starts the
 * client; the Started notice then asks for a rewarded ad and creates the configured banner and
 * rectangle views. Later notices about rewarded and interstitial ads become reports to the ads
 * dispatcher or log events of the sign-in plug-in, while revenue goes to the tracking plug-ins. An
 * empty unit id means that the kind of ad is not configured.
 */
using Prexel.PluginStructs;

namespace Prexel;

/// <summary>Fronts the ad service: keeps an ad of each kind loaded and reports what becomes of them.</summary>
public sealed class MaxPlugin : IAdsProvider
{
    /// <summary>After a start, a close or a failure the next ad is asked for, however often that was.</summary>
    const int LoadDelay = 2000;

    string rewardedAdUnitId = "", interstitialAdUnitId = "", bannerAdUnitId = "", mrecAdUnitId = "";
    /// <summary>
    /// Carries the reward from its own notice to the Hidden notice of the same play: PlayAds clears
    /// it, RewardReceived sets it, and Hidden reports it and clears it again.
    /// </summary>
    bool m_Need_Reward;
    bool userIdSet;

    static SDK Services => SDK.GetInstance();
    /// <summary>
    /// Null until SDK.Initialize has created the dispatcher, which it does before it starts the ads
    /// manager. That order must stay, as nothing here checks for null.
    /// </summary>
    static AdsEventDispatcher Reports => Services.m_AdsDispather!;
    static IAdClient? Client => OutsideServices.Instance.Ads;

    public override void Initialize()
    {
        if (PluginsInfoManager.Instance.GetPluginConfig<MAXConfigInfo>(Constants.MAX) is not { } config || Client is not { } client)
        {
            Log.Info("There is no ad service, so that no place of the game offers an ad.");
            return;
        }
        m_PluginDefine = new(config.SDKKey, Constants.MAX, "1.0");
        rewardedAdUnitId = First(config.AndroidRewardedPlacementsWithEcpmFloor);
        interstitialAdUnitId = First(config.AndroidInterstitialPlacementsWithEcpmFloor);
        bannerAdUnitId = First(config.AndroidBannerPlacementsWithEcpmFloor);
        mrecAdUnitId = First(config.AndroidMRECPlacementsWithEcpmFloor);
        // The handler is attached before the start, because the Started notice sets off the first
        // load and would be lost without a listener.
        client.Happened += Take;
        client.Start(config.SDKKey);
    }

    public override bool PlayAds(AdsUnitDefine unit, string placement)
    {
        m_Need_Reward = false;
        var id = IdOf(unit.m_Type);
        // Comparing with true also covers a missing client, where the result is null. Kinds other
        // than rewarded and interstitial get an empty id and end here too.
        if (id == "" || Client?.IsReady(id) != true)
            return false;
        Client.Show(id, placement);
        return true;
    }

    public override bool IsAdsReady(AD_Type type) => IdOf(type) is { Length: > 0 } id && Client?.IsReady(id) == true;

    public override void HandleLoad(AD_Type type)
    {
        // A rewarded ad needs no request from outside, since Take asks for it after the start and
        // after each close or failure. The first interstitial is loaded only through this call.
        if (type == AD_Type.Interstitial)
            Load(type);
    }

    public override void SetMuted(bool muted)
    {
        if (Client is { } client)
            client.IsMuted = muted;
    }

    public override bool IsMuted() => Client?.IsMuted ?? false;
    public override void ShowBanner() => Client?.ShowView(bannerAdUnitId, true);
    public override void HideBanner() => Client?.ShowView(bannerAdUnitId, false);
    public override void ShowMRec() => Client?.ShowView(mrecAdUnitId, true);
    public override void HideMRec() => Client?.ShowView(mrecAdUnitId, false);
    public override void UpdateBannerPosition(float x, float y) => Client?.MoveView(bannerAdUnitId, new(x, y));
    public override void UpdateMRECPosition(float x, float y) => Client?.MoveView(mrecAdUnitId, new(x, y));
    public override void SetBannerWidth(float width) => Client?.SetViewWidth(bannerAdUnitId, width);
    public override void SetTestDeviceAdvertisingIdentifiers(string adid) => Client?.SetTestDevices(adid);

    /// <summary>
    /// Takes the key of the first placement and ignores its value and the other placements: keys
    /// "a" and "b" give "a". A null or empty list gives "".
    /// </summary>
    static string First(List<KVPair>? placements) => placements is [var first, ..] ? first.key : "";

    string IdOf(AD_Type type) => type switch { AD_Type.RewardVideo => rewardedAdUnitId, AD_Type.Interstitial => interstitialAdUnitId, _ => "" };

    void Load(AD_Type type)
    {
        if (IdOf(type) is not { Length: > 0 } id)
            return;
        // The unit id is the debounce key, so requests for rewarded and for interstitial ads are
        // held back separately.
        DelayActionManager.Instance.DebounceInMainThread(id, LoadDelay, () =>
        {
            if (type == AD_Type.RewardVideo)
                Client?.LoadRewarded(id);
            else
                Client?.LoadInterstitial(id);
        });
    }

    /// <summary>The service knows the player from the frame after the login on.</summary>
    void SetUserId()
    {
        // The pattern binds the player only when the id is not 0, so a tick before the login
        // leaves the flag unset and a later tick tries again. Storage is tested first, before
        // saved data is read.
        if (userIdSet || !StorageManager.Instance.Inited || Saved.Common.PlayerId is not (not 0 and var player))
            return;
        userIdSet = true;
        Client?.SetUserId(player.ToString(CultureInfo.InvariantCulture));
    }

    void Take(AdNotice notice)
    {
        if (notice.Kind == AdNoticeKind.Started)
        {
            // Notices may come on any thread, so the timer is registered from the main loop.
            Runtime.Current.MainLoop.Post(() => TimerManager.Instance.AddDelegate(_ => SetUserId()));
            Load(AD_Type.RewardVideo);
            if (bannerAdUnitId != "")
                Client!.CreateView(bannerAdUnitId, isBanner: true);
            if (mrecAdUnitId != "")
                Client!.CreateView(mrecAdUnitId, isBanner: false);
            return;
        }
        if (notice.Kind == AdNoticeKind.RevenuePaid)
        {
            Runtime.Current.MainLoop.Post(() => ForwardRevenue(notice));
            return;
        }
        // Banner and rectangle units match neither id, become Unknown and are dropped; only their
        // revenue, handled above, goes further.
        var type = notice.Unit == rewardedAdUnitId ? AD_Type.RewardVideo : notice.Unit == interstitialAdUnitId ? AD_Type.Interstitial : AD_Type.Unknown;
        if (type != AD_Type.Unknown)
            Take(notice.Kind, type);
    }

    void Take(AdNoticeKind kind, AD_Type type)
    {
        // Built before the switch, so it keeps the reward flag as it was when the notice came.
        // After PlayAds and RewardReceived, Hidden resets the field to false, yet this unit still
        // reports true.
        var unit = new AdsUnitDefine { m_Type = type, m_PluginName = Constants.MAX, m_PluginParam = m_PluginDefine.m_PluginParam, m_Need_Reward = m_Need_Reward };
        switch (kind)
        {
            case AdNoticeKind.Loaded:
                Reports.ProcessAdsLoaded(unit);
                break;
            case AdNoticeKind.LoadFailed:
                Reports.ProcessAdsLoaded(unit, new(Constants.kErrorUnknown, 0, type == AD_Type.RewardVideo ? "max rewarded load fail" : "max interstitial load fail"));
                Load(type);
                break;
            case AdNoticeKind.Displayed:
                Services.loginService?.LogAdEvent(type, AD_Event_Type.Impression);
                break;
            case AdNoticeKind.Clicked:
                Services.loginService?.LogAdEvent(type, AD_Event_Type.Click);
                break;
            case AdNoticeKind.DisplayFailed:
                Reports.ProcessAdsPlayFinished(unit, new(Constants.kErrorUnknown, 0, "The ad could not be shown."));
                Load(type);
                break;
            case AdNoticeKind.RewardReceived:
                m_Need_Reward = true;
                break;
            case AdNoticeKind.Hidden:
                m_Need_Reward = false;
                Reports.ProcessAdsPlayFinished(unit);
                // A rewarded ad is reported as watched even if it was closed early; the flag in
                // the unit tells whether the reward was earned.
                if (type == AD_Type.RewardVideo)
                    Reports.ProcessAdsWatched(unit);
                Load(type);
                break;
        }
    }

    static void ForwardRevenue(AdNotice paid)
    {
        Services.adjustPlugin?.TrackAdRevenue(paid.Revenue, paid.Network, paid.Unit, paid.Placement);
        Services.firebasePlugin?.TrackAdRevenue(paid.Revenue, paid.Network, paid.Unit, paid.Placement, paid.Format);
    }
}
