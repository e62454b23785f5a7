using static CommonUtils;
using Reason = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonMonetizationAdEventFailedReason;

namespace Quelmar.ConfigHub.Ad;

/// <summary>Offers videos that the player is rewarded for, within the limits that the tables set for each place of the game.</summary>
public partial class AdSubSystem : GlobalSystem<AdSubSystem>, IOnApplicationPause
{
    bool m_Init;

    /// <summary>0 none, 1 a video, 2 an interstitial.</summary>
    public int PlayingAdState { get; private set; }

    static StorageAdData Storage => Saved.Home.AdData;
    static AdConfigHandle Settings => AdConfigHandle.Instance;
    static int SubUserGroup => UserGroupManager.Instance.SubUserGroup;

    /// <summary>Tells what speaks against an ad. Runs once the player's settings are there; later calls do nothing.</summary>
    public void Init()
    {
        RefreshLoginTime();
        if (m_Init)
            return;
        m_Init = true;
        Against(AD_Type.RewardVideo, Reason.CommonMonetizationEventReasonAdConfigDisable, IsFailedByRvConfiged);
        Against(AD_Type.RewardVideo, Reason.CommonMonetizationEventReasonAdNewuserlevel, IsFailedByRvReached);
        Against(AD_Type.RewardVideo, Reason.CommonMonetizationEventReasonAdOverdisplay, IsFailedByRVWithinLimit);
        Against(AD_Type.RewardVideo, Reason.CommonMonetizationEventReasonAdSeperateCooldown, IsFailedByRVCDOK);
        Against(AD_Type.RewardVideo, Reason.CommonMonetizationEventReasonAdNofill, _ => !IsRVReady());
        Against(AD_Type.Interstitial, Reason.CommonMonetizationEventReasonAdConfigDisable, IsFailedByInterstitalConfiged);
        Against(AD_Type.Interstitial, Reason.CommonMonetizationEventReasonAdPaid, _ => IsBuyNoAds());
        Against(AD_Type.Interstitial, Reason.CommonMonetizationEventReasonAdNewuserlevel, IsFailedByInterstitialLevelReached);
        Against(AD_Type.Interstitial, Reason.CommonMonetizationEventReasonAdCommonCooldown, IsFailedByInterstitalShareCDOK);
        Against(AD_Type.Interstitial, Reason.CommonMonetizationEventReasonAdNofill, _ => !AdsManager.Instance.IsInterstitialReady());
        Against(AD_Type.Interstitial, Reason.CommonMonetizationEventReasonAdDailyStartCooldown, IsFailedByInterstitalLoginTimeOK);

        static void Against(AD_Type type, Reason reason, Func<string, bool> fail) => AdLogicManager.Instance.RegisterFailDelegate(type, reason, fail);
    }

    /// <summary>Whether a video may be offered at a place now.</summary>
    public bool CanPlayRV(string placement) => AdLogicManager.Instance.ShouldShowRV(placement, withBI: true);

    /// <summary>The same, but for whether a video is loaded.</summary>
    public bool CanPlayRVFilterFill(string placement) =>
        !IsFailedByRVCDOK(placement)
            && !IsFailedByRVWithinLimit(placement)
            && !IsFailedByRvReached(placement)
            && !IsFailedByRvConfiged(placement);

    public bool IsRVPlacementEnable(string placement) => RowOf(placement) is { LimitPerDay: > 0 };
    public bool IsRVReady() => AdsManager.Instance.IsRewardReady();

    /// <summary>True when the tables switch the place off.</summary>
    public bool IsFailedByRvConfiged(string placement) => RowOf(placement) is { IfOpen: 0 };
    public bool IsFailedByRvReached(string placement) => Settings.GetCommon() is { } common && ExperenceModel.Instance.GetLevel() < common.RvUnlock;

    /// <summary>True when the player has seen all the videos that the place offers in a day.</summary>
    public bool IsFailedByRVWithinLimit(string placement) => RowOf(placement) is { } row && Today(placement).PlayCount >= row.LimitPerDay;

    /// <summary>True when the last video at the place was a moment ago.</summary>
    public bool IsFailedByRVCDOK(string placement) => RowOf(placement) is { } row && IsWithin(row.ShowInterval, Today(placement).LastPlayTime);

    /// <summary>
    /// Plays a video. The callback hears exactly once whether the player saw it to the end, also when none can be shown, and
    /// after the reward of the place has been shown.
    /// </summary>
    /// <param name="outer_reward">The caller pays the reward itself.</param>
    public void PlayRV(string placement, Action<bool>? cb, bool outer_reward = false)
    {
        (PlayingAdState, isPlayRv, m_SkipPauseInt) = (1, true, true);
        PauseMusic(true);
        AdLogicManager.Instance.PlayRV(placement, isWatched =>
        {
            PlayingAdState = 0;
            PauseMusic(false);
            if (isWatched && Reward(placement, outer_reward) is { Count: > 0 } rewards)
                CommonRewardManager.Instance.PopCommonReward(rewards, CurrencyGroupManager.Instance.currencyController, autoAddRes: true,
                    new(ItemChangeReason.Adv) { data2 = placement }, animEndCall: () => cb?.Invoke(true));
            else
                cb?.Invoke(isWatched);
        });
    }

    /// <summary>Counts a view that needed no video.</summary>
    public void ADPlayRecord(string placement)
    {
        var record = Today(placement);
        (record.PlayCount, record.CurrentPlayCount, record.LastPlayTime) = (record.PlayCount + 1, record.CurrentPlayCount + 1, Time.DeviceMilliseconds);
    }

    public void ADClearRecord(string placement) => Storage.AdPlayRecords.Remove(placement);
    public int GetCurrentPlayCount(string placement) => Today(placement).CurrentPlayCount;
    public int GetSuccessGetRewardCount(string placement) => Today(placement).SuccessGetRewardCount;

    /// <summary>How many videos the next reward takes.</summary>
    public int GetNeedPlayCount(string placement) => RowOf(placement)?.Price_idex is { Length: > 0 } prices
        ? prices[Math.Min(GetSuccessGetRewardCount(placement), prices.Length - 1)]
        : 1;

    /// <summary>"1/3" while the next reward takes several videos.</summary>
    public string GetRvText(string placement) => GetNeedPlayCount(placement) is > 1 and var needed ? $"{GetCurrentPlayCount(placement)}/{needed}" : "";

    static RVAd? RowOf(string placement) => Settings.GetRvAd(SubUserGroup, placement);

    static bool IsWithin(int seconds, long time) => Math.Abs(Time.DeviceMilliseconds - time) < seconds * 1000L;

    /// <summary>The place's record, which begins anew every day.</summary>
    static StorageAdPlayRecord Today(string placement)
    {
        var record = Storage.AdPlayRecords.GetOrAdd(placement);
        // A clock that was set back brings no new films before tomorrow.
        record.LastPlayTime = Math.Min(record.LastPlayTime, Time.DeviceMilliseconds);
        if (ConvertFromUnixTimestamp(record.LastPlayTime).Date < Time.DeviceNow.Date)
            (record.PlayCount, record.CurrentPlayCount, record.SuccessGetRewardCount) = (0, 0, 0);
        return record;
    }

    /// <summary>Counts a watched video, and answers what it earns together with those before it.</summary>
    List<ResData>? Reward(string placement, bool isPaidByCaller)
    {
        ADPlayRecord(placement);
        GameBIManager.Instance.SendRvThirdBI(Saved.Common.AdRewardWatchedCount);
        if (isPaidByCaller || GetCurrentPlayCount(placement) < GetNeedPlayCount(placement))
            return null;
        var record = Today(placement);
        (record.CurrentPlayCount, record.SuccessGetRewardCount) = (0, record.SuccessGetRewardCount + 1);
        return RowOf(placement) is { Bonus: > 0 and var bonus } ? Settings.GetBonus(bonus, isUpdateIndex: true) : null;
    }

    static void PauseMusic(bool isPaused)
    {
        if (isPaused)
            AudioManager.Instance.PauseAllMusic();
        else
            AudioManager.Instance.ResumeAllMusic();
    }
}
