using static ZorvanSDK.Network.API.Protocol.BiEventCommon.Types;
using Reason = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonMonetizationAdEventFailedReason;

/// <summary>
/// Stands between the rules of a place and the ad service: asks all reasons against an ad in the order of their numbers,
/// plays, and reports each step.
/// </summary>
public partial class AdLogicManager : Manager<AdLogicManager>
{
    const float MonitorSeconds = 0.1f, LoadSeconds = 2;
    const int MostMonitors = 15;

    /// <summary>Videos watched in a day that outside trackers hear of; the bit that remembers it in the save, and its name.</summary>
    static readonly (int Count, int Bit, string Name)[] milestones =
        [(15, 0x1, "RV_DIDREWARD_STAGE_1"), (20, 0x10, "RV_DIDREWARD_STAGE_2"), (30, 0x100, "RV_DIDREWARD_STAGE_3"), (50, 0x1000, "RV_DIDREWARD_STAGE_4")];

    readonly Dictionary<AD_Type, SortedDictionary<Reason, Func<string, bool>>> against = new()
    {
        [AD_Type.RewardVideo] = [],
        [AD_Type.Interstitial] = [],
        [AD_Type.Banner] = [],
        [AD_Type.Mrec] = [],
        [AD_Type.OfferWall] = [],
    };

    readonly List<AdPlacementMonitor> monitorRV = [];

    /// <summary>How often a place was really offered since the start.</summary>
    public int ValidShouleTotalCnt { get; set; }

    /// <summary>Whether the game itself has just covered the screen. Reading it forgets it.</summary>
    public bool specialOrder
    {
        get => field && !(field = false);
        set;
    }

    /// <summary>Sets what speaks against an ad of a kind for one reason. It is given the place.</summary>
    public void RegisterFailDelegate(AD_Type type, Reason reason, Func<string, bool> fail)
    {
        if (against.TryGetValue(type, out var reasons))
            reasons[reason] = fail;
        else
            Log.Error($"No ads of the kind {type} are shown.");
    }

    /// <param name="withBI">Reports why not.</param>
    public bool ShouldShowRV(string placementId, bool withBI) =>
        ReasonAgainst(AD_Type.RewardVideo, placementId) is not { } reason || Refuse(CommonMonetizationAdEventType.CommonMonetizationEventRewardVideoShouldNotDisplay, placementId, reason, withBI);

    public bool ShouldShowInterstitial(string placementId, bool withBI) =>
        ReasonAgainst(AD_Type.Interstitial, placementId) is not { } reason || Refuse(CommonMonetizationAdEventType.CommonMonetizationEventInterstitialAdShouldNotDisplay, placementId, reason, withBI);

    /// <summary>Plays a rewarded ad. The callback hears once whether it was earned; false also when there was none to play.</summary>
    public void PlayRV(string placementId, Action<bool> cb)
    {
        Saved.Home.SendBiIndex++;
        Report(CommonMonetizationAdEventType.CommonMonetizationEventRewardVideoDisplay, placementId, $"{Groups}_{Saved.Home.SendBiIndex}");
        BIManager.Instance.LocalBackupImmediately();
        specialOrder = true;
        if (!AdsManager.Instance.PlayReward(End, placementId))
            End(false);

        void End(bool isEarned)
        {
            if (isEarned)
            {
                Report(CommonMonetizationAdEventType.CommonMonetizationEventRewardVideoDisplaySuccess, placementId, Groups, $"{Saved.Home.CurRoomId}",
                    $"{TaskModuleManager.Instance.CompleteTaskNum}", $"{AdConfigHandle.Instance.GetCommonID()}");
                AddRewardWatchCount();
            }
            else
                Report(CommonMonetizationAdEventType.CommonMonetizationEventRewardVideoUserCanceled, placementId);
            cb(isEarned);
        }
    }

    /// <summary>Plays an interstitial. The callback hears once whether it was shown.</summary>
    public void PlayInterstital(string placementId, Action<bool> cb)
    {
        Report(CommonMonetizationAdEventType.CommonMonetizationEventInterstitialAdDisplay, placementId, Groups);
        BIManager.Instance.LocalBackupImmediately();
        specialOrder = true;
        if (!AdsManager.Instance.PlayInterstitial(End, placementId))
            End(false);

        void End(bool isShown)
        {
            if (isShown)
                Report(CommonMonetizationAdEventType.CommonMonetizationEventInterstitialAdDisplaySuccess, placementId, Groups);
            cb(isShown);
        }
    }

    public void RegisterPlacementMonitor(AdPlacementMonitor monitor)
    {
        monitorRV.Add(monitor);
        if (monitorRV.Count > MostMonitors)
            Log.Info($"{monitorRV.Count} places offer an ad at the same time.");
    }

    public void UnregisterPlacementMonitor(AdPlacementMonitor monitor) => monitorRV.Remove(monitor);

    protected override void InitImmediately()
    {
        Repeat("monitors", MonitorSeconds, MonitorSeconds, () =>
        {
            for (var i = monitorRV.Count - 1; i >= 0; i--)
                monitorRV[i].Check();
        });
        StartRoutine(LoadInterstitial());
    }

    static string Groups => UserGroupManager.Instance.GetPlatformUserGroupString();

    Reason? ReasonAgainst(AD_Type type, string placementId)
    {
        foreach (var (reason, isSo) in against[type])
            if (isSo(placementId))
                return reason;
        return null;
    }

    /// <summary>A place that is asked again and again reports once, when nobody has asked for a while.</summary>
    static bool Refuse(CommonMonetizationAdEventType type, string placementId, Reason reason, bool withBI)
    {
        if (withBI)
            DelayActionManager.Instance.DebounceInMainThread(placementId, DelayOf(type, reason), () => BIManager.Instance.SendCommonMonetizationAdEvent(type, placementId, reason));
        return false;
    }

    static int DelayOf(CommonMonetizationAdEventType type, Reason reason) => (type, (int)reason) switch
    {
        (CommonMonetizationAdEventType.CommonMonetizationEventRewardVideoShouldNotDisplay, 3 or 4 or 6) => 5100,
        (CommonMonetizationAdEventType.CommonMonetizationEventRewardVideoShouldNotDisplay, 7) => 5200,
        (CommonMonetizationAdEventType.CommonMonetizationEventInterstitialAdShouldNotDisplay, 2 or 3 or 6 or 7 or 8) => 1000,
        _ => 0,
    };

    static void Report(CommonMonetizationAdEventType type, string placementId, params string[] args) => BIManager.Instance.SendCommonMonetizationAdEvent(type, placementId, default, args);

    static void AddRewardWatchCount()
    {
        var common = Saved.Common;
        if (common.AdCountResetTime < Utils.TotalSeconds())
            (common.AdCountResetTime, common.AdCountStageState, common.AdRewardWatchedCount) = (Utils.GetTomorrowTimestamp(), 0, 0);
        common.AdRewardWatchedCount++;
        foreach (var (count, bit, name) in milestones)
            if (common.AdRewardWatchedCount >= count && (common.AdCountStageState & bit) == 0)
            {
                GameBIManager.Instance.SendThirdPartyEvent(name);
                common.AdCountStageState |= bit;
            }
    }

    /// <summary>Who has bought peace from interstitials never loads one.</summary>
    IEnumerator LoadInterstitial()
    {
        do
            yield return Wait.Seconds(LoadSeconds);
        while (!against[AD_Type.Interstitial].TryGetValue(Reason.CommonMonetizationEventReasonAdPaid, out var hasPaid) || hasPaid(""));
        AdsManager.Instance.HandleLoad(AD_Type.Interstitial);
    }
}
