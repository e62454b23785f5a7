using Prexel.PluginStructs;

namespace Prexel;

/// <summary>
/// Plays advertisements for the game: knows which are loaded, takes the dearest, and tells the caller on the main loop how it
/// went. Every play that begins ends in exactly one answer, whatever the service does.
/// </summary>
public sealed partial class AdsManager
{
    static readonly PerRuntime<AdsManager> instance = new(() => new AdsManager());

    readonly Lock gate = new();
    readonly List<AdsUnitDefine> m_InterstitialReady = [];
    readonly List<AdsUnitDefine> m_RewardReady = [];
    readonly Dictionary<string, IAdsProvider> m_PluginsMap = [];
    Action<bool>? m_PlayInterstitialCallback;
    Action<bool>? m_PlayRewardCallback;

    public static AdsManager Instance => instance.Value;

    public int RewardBufferCount => CountOf(m_RewardReady);
    public int InterstitialBufferCount => CountOf(m_InterstitialReady);

    static SDK Services => SDK.GetInstance();

    public void Initialize(bool isLowPowerDevice)
    {
        var listener = Services.m_AdsDispather!;
        listener.onAdsLoadFinish += OnAdsLoadFinish;
        listener.onAdsPlayFinish += OnAdsPlayFinish;
        listener.onAdsWatched += OnAdsWatched;
        Log.Info($"Ad networks by weight: {Json.Write(AdConfig.Instance.GetAdWeight())}");
        m_PluginsMap[Constants.MAX] = new MaxPlugin();
        foreach (var provider in m_PluginsMap.Values)
            try { provider.Initialize(); }
            catch (Exception error) { Log.Warning($"[广告]存在广告初始化异常，异常为{error.Message}. \n堆栈: {error.StackTrace}"); }
    }

    public bool IsRewardReady() => IsReady(AD_Type.RewardVideo, m_RewardReady);
    public bool IsInterstitialReady() => IsReady(AD_Type.Interstitial, m_InterstitialReady);

    /// <summary>Shows a rewarded ad; the callback hears whether it was earned. False, and no callback, when none is ready.</summary>
    public bool PlayReward(Action<bool> callback, string placement) =>
        IsRewardReady() && Play(m_RewardReady, placement, () => m_PlayRewardCallback = callback);

    /// <summary>Shows an interstitial; the callback hears whether it was seen. False, and no callback, when none is ready.</summary>
    public bool PlayInterstitial(Action<bool> callback, string placement) =>
        Play(m_InterstitialReady, placement, () => m_PlayInterstitialCallback = callback);

    /// <summary>Asks for an ad of a kind.</summary>
    public void HandleLoad(AD_Type type) => Mediation?.HandleLoad(type);

    public void ShowBanner() => Mediation?.ShowBanner();
    public void HideBanner() => Mediation?.HideBanner();
    public void ShowMrec() => Mediation?.ShowMRec();
    public void HideMrec() => Mediation?.HideMRec();
    public void UpdateBannerPosition(float x, float y) => Mediation?.UpdateBannerPosition(x, y);
    public void UpdateMRECPosition(float x, float y) => Mediation?.UpdateMRECPosition(x, y);
    public void SetBannerWidth(float width) => Mediation?.SetBannerWidth(width);
    public void SetMuted(bool muted) => Mediation?.SetMuted(muted);
    public bool IsMuted() => Mediation?.IsMuted() ?? false;

    public void SetTestDeviceAdvertisingIdentifiers(string? adid)
    {
        if (!string.IsNullOrEmpty(adid))
            Mediation?.SetTestDeviceAdvertisingIdentifiers(adid);
    }

    /// <summary>No provider has an offer wall: whoever asks for one hears so at once.</summary>
    public bool ShowOfferwall(string providerName, int wait_request_millisecond, Action<bool>? show_pre_callback, Action<bool>? show_post_callback)
    {
        if (!IsOfferwallReady(providerName))
        {
            show_pre_callback?.Invoke(false);
            return false;
        }
        return m_PluginsMap[providerName].PlayAds(new()
        {
            m_Type = AD_Type.OfferWall,
            show_pre_callback = show_pre_callback,
            show_post_callback = show_post_callback,
            m_wait_request_millisecond = wait_request_millisecond,
        }, "");
    }

    public bool IsOfferwallReady(string providerName) =>
        APIManager.Instance.HasNetwork && m_PluginsMap.GetValueOrDefault(providerName)?.IsAdsReady(AD_Type.OfferWall) == true;

    /// <summary>What is loaded, a line an ad, for testers.</summary>
    public string InterstitialStatus() => StatusOf(m_InterstitialReady);
    public string RewardVideoStatus() => StatusOf(m_RewardReady);

    IAdsProvider? Mediation => m_PluginsMap.GetValueOrDefault(Constants.MAX);

    bool IsReady(AD_Type type, List<AdsUnitDefine> ready) =>
        APIManager.Instance.HasNetwork && CountOf(ready) > 0 && Mediation?.IsAdsReady(type) == true;

    int CountOf(List<AdsUnitDefine> ready)
    {
        lock (gate)
            return ready.Count;
    }

    string StatusOf(List<AdsUnitDefine> ready)
    {
        lock (gate)
            return string.Concat(ready.Select(unit => $"{unit.m_PluginName} | {unit.m_EcpmFloor} | {unit.m_Weight}\n"));
    }

    bool Play(List<AdsUnitDefine> ready, string placement, Action accept)
    {
        AdsUnitDefine unit;
        lock (gate)
        {
            if (ready.Count == 0)
                return false;
            unit = ready[0];
            ready.RemoveAt(0);
        }
        if (!m_PluginsMap.TryGetValue(unit.m_PluginName, out var provider))
            return false;
        // Whoever still waits for an earlier ad of this kind has seen none.
        End(unit.m_Type, isGood: false);
        accept();
        if (provider.PlayAds(unit, placement))
            return true;
        End(unit.m_Type, isGood: false);
        return true;
    }

    void OnAdsLoadFinish(AdsUnitDefine unit, SDKError? error)
    {
        if (error is { err: not Constants.kErrorSuccess and not Constants.kErrorDelayed })
        {
            EventManager.Instance.Trigger<AdsLoadFailEvent>().Data().TriggerInMainThread();
            return;
        }
        if ((unit.m_Type == AD_Type.RewardVideo ? m_RewardReady : unit.m_Type == AD_Type.Interstitial ? m_InterstitialReady : null) is not { } ready)
            return;
        lock (gate)
        {
            ready.Add(unit);
            ready.Sort((a, b) => (b.m_EcpmFloor, b.m_Weight).CompareTo((a.m_EcpmFloor, a.m_Weight)));
        }
    }

    /// <summary>A rewarded ad that was closed is answered by the report that says whether it was earned.</summary>
    void OnAdsPlayFinish(AdsUnitDefine unit, SDKError? error)
    {
        if (unit.m_Type == AD_Type.Interstitial || error != null)
            Runtime.Current.MainLoop.Post(() => End(unit.m_Type, isGood: error == null));
    }

    void OnAdsWatched(AdsUnitDefine unit) => Runtime.Current.MainLoop.Post(() => End(unit.m_Type, unit.m_Need_Reward));

    void End(AD_Type type, bool isGood)
    {
        Action<bool>? callback;
        if (type == AD_Type.RewardVideo)
            (callback, m_PlayRewardCallback) = (m_PlayRewardCallback, null);
        else
            (callback, m_PlayInterstitialCallback) = (m_PlayInterstitialCallback, null);
        callback?.Invoke(isGood);
    }
}
