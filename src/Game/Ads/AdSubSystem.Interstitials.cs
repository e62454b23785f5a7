/*
 * Decides whether an interstitial may be shown, plays it, and keeps the counts and times that the
 * next decision reads. CanPlayInterstitial goes through its own checks, then asks AdLogicManager,
 * which runs the IsFailedBy methods that Init registers there. PlayInterstital checks nothing
 * itself, so callers ask first; only an ad that was shown changes the counts and times.
 * OnApplicationPause takes both steps when the player returns.
 */
using static CommonUtils;
using static ZorvanSDK.Network.API.Protocol.BiEventCommon.Types;
using Reason = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonMonetizationAdEventFailedReason;

namespace Quelmar.ConfigHub.Ad;

/// <summary>Ads that nobody asked for: seldom, and never for those who paid for peace.</summary>
public partial class AdSubSystem
{
    /// <summary>The hour at which the day's count begins anew.</summary>
    const int ResetHour = 3;

    /// <summary>
    /// Not saved, so the gap shared by all places starts at 0 with each run; the gap of a single
    /// place comes from its saved record.
    /// </summary>
    long m_LastINAdTime;
    bool isPlayRv;
    bool m_SkipPauseInt;

    /// <summary>From the beginning of a purchase until one is delivered.</summary>
    public bool IsPaying { get; set; }

    public bool IsBuyNoAds() => Saved.Home.ShopData.GotNoAds;
    public bool IsInNoAdsTime() => Storage.NoADEndTime >= Time.DeviceMilliseconds;

    /// <summary>Whether an interstitial may be shown at a place now. Whoever hears yes shows it at once.</summary>
    public bool CanPlayInterstitial(string placement) =>
        !(IsPaying && Refuse(placement, Reason.CommonMonetizationEventReasonAdMysteryPower))
        && !(IsReachInterstitialDailyLimit(placement) && Refuse(placement, Reason.CommonMonetizationEventReasonAdOverdisplay, $"{UserGroupManager.Instance.UserGroup}_{(CommercialUserType)SubUserGroup}"))
        && !(IsBuyNoAds() && Refuse(placement, Reason.CommonMonetizationEventReasonAdPaid, "RV_NO_INT"))
        && !(IsInNoAdsTime() && Refuse(placement, Reason.CommonMonetizationEventReasonAdDailyStartCooldown, "RV_NO_INT"))
        && AdLogicManager.Instance.ShouldShowInterstitial(placement, withBI: true);

    /// <summary>Shows one. The callback hears once whether it was shown.</summary>
    public void PlayInterstital(string placement, Action<bool>? cb = null)
    {
        // Set before the call, because the callback may run inside it when there is no ad to play.
        PlayingAdState = 2;
        PauseMusic(true);
        AdLogicManager.Instance.PlayInterstital(placement, isShown =>
        {
            PlayingAdState = 0;
            PauseMusic(false);
            if (isShown)
            {
                m_LastINAdTime = Time.DeviceMilliseconds;
                Storage.PlayedInterstitalToday++;
                // The right side is worked out before LastPlayTime changes, so ShownToday still
                // sees the old day: a record with 4 from yesterday becomes 1, not 5.
                var record = Storage.InterstitalPlayRecords.GetOrAdd(placement);
                (record.PlayCount, record.LastPlayTime) = (ShownToday(placement) + 1, m_LastINAdTime);
            }
            cb?.Invoke(isShown);
        });
    }

    /// <summary>
    /// Also starts the new day's count when it is due, so asking can write to the save. Without
    /// settings the limit counts as reached.
    /// </summary>
    public bool IsReachInterstitialDailyLimit(string placement)
    {
        if (Settings.GetCommon() is not { } common)
            return true;
        // A count begun on Monday at 10:00 ends on Tuesday at 3:00; one begun on Tuesday at 1:00
        // lasts until Wednesday at 3:00.
        var reset = LocalTime(Storage.InterstitalDayTimestamp).AddDays(1).Date.AddHours(ResetHour);
        if (Time.DeviceNow.DateTime >= reset)
            (Storage.InterstitalDayTimestamp, Storage.PlayedInterstitalToday) = (Time.DeviceMilliseconds, 0);
        return Storage.PlayedInterstitalToday >= common.IntTotalPerDay || PlaceOf(placement) is { } row && ShownToday(placement) >= row.LimitPerDay;
    }

    /// <summary>The player is back from another program. A video that sent him away, or one just watched, is enough for a while.</summary>
    public void OnApplicationPause(bool pauseStatus)
    {
        if (pauseStatus || !m_Init)
            return;
        if (isPlayRv)
        {
            isPlayRv = false;
            return;
        }
        // CanPlayInterstitial can send a report and reset the day's count, so it is asked only
        // once the client is ready and logged in.
        if (!SceneFsm.mInstance.ClientInited
            || !SceneFsm.mInstance.ClientLogin
            || !CanPlayInterstitial(ADConstDefine.IN_BackGround)
            || SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game)
            return;
        // Used up only by a return that would otherwise have shown an ad; refused returns leave it
        // set.
        if (m_SkipPauseInt)
            m_SkipPauseInt = false;
        else
            PlayInterstital(ADConstDefine.IN_BackGround);
    }

    static int ShownToday(string placement) =>
        Storage.InterstitalPlayRecords.GetValueOrDefault(placement) is { } record && IsSameDayWithToday(record.LastPlayTime) ? record.PlayCount : 0;

    static InterstitialAd? PlaceOf(string placement) => Settings.GetInterstitialAd(SubUserGroup, placement);

    static DateTime LocalTime(long milliseconds) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(milliseconds), Runtime.Current.Clocks.Zone).DateTime;

    /// <summary>
    /// Answers true so that a check joined to it by &amp;&amp; stays true, which
    /// CanPlayInterstitial then negates.
    /// </summary>
    static bool Refuse(string placement, Reason reason, params string[] texts)
    {
        BIManager.Instance.SendCommonMonetizationAdEvent(CommonMonetizationAdEventType.CommonMonetizationEventInterstitialAdShouldNotDisplay, placement, reason, texts);
        return true;
    }

    /// <summary>Notes the first start of a day.</summary>
    static void RefreshLoginTime()
    {
        if (!IsSameDayWithToday(Storage.LoginTime))
            Storage.LoginTime = Time.DeviceMilliseconds;
    }

    static bool IsFailedByInterstitalConfiged(string placement) => PlaceOf(placement) is { IfOpen: 0 };

    /// <summary>
    /// The place's own level wins from 1 up; with 0 there and 8 in the common settings, level 7
    /// fails and level 8 passes.
    /// </summary>
    static bool IsFailedByInterstitialLevelReached(string placement) =>
        Settings.GetCommon() is not { } common || PlaceOf(placement) is not { } row
        || ExperenceModel.Instance.GetLevel() < (row.UnlockLevel >= 1 ? row.UnlockLevel : common.InterstitialUnlock);

    bool IsFailedByInterstitalShareCDOK(string placement) =>
        Settings.GetCommon() is not { } common || IsWithin(common.AdsMinInterval, m_LastINAdTime)
        || PlaceOf(placement) is not { } row
        || Storage.InterstitalPlayRecords.GetValueOrDefault(placement) is { } record && IsWithin(row.Interval, record.LastPlayTime);

    /// <summary>
    /// AdOpenTime is in seconds: 300 holds ads back for 300,000 ms after the day's first noted
    /// start.
    /// </summary>
    static bool IsFailedByInterstitalLoginTimeOK(string placement) =>
        Settings.GetCommon() is not { } common || Time.DeviceMilliseconds - Storage.LoginTime < common.AdOpenTime * 1000L;
}
