namespace Quelmar.ConfigHub.Ad;

/// <summary>Offers videos that the player is rewarded for, within the limits that the tables set for each place of the game.</summary>
public class AdSubSystem : Singleton<AdSubSystem>
{
    static StorageDictionary<string, StorageAdPlayRecord> Records => StorageManager.Instance.GetStorage<StorageHome>().AdData.AdPlayRecords;

    /// <summary>Whether a video may be offered at a place now.</summary>
    public bool CanPlayRV(string placement) =>
        !IsFailedByRvConfiged(placement)
        && ExperenceModel.Instance.GetLevel() >= (AdConfigHandle.Instance.GetCommon()?.RvUnlock ?? 0)
        && !IsFailedByRVWithinLimit(placement)
        && !IsFailedByRVCDOK(placement);

    /// <summary>True when the tables switch the place off.</summary>
    public bool IsFailedByRvConfiged(string placement) => RowOf(placement) is { IfOpen: 0 };

    /// <summary>True when the player has seen all the videos that the place offers in a day.</summary>
    public bool IsFailedByRVWithinLimit(string placement) => RowOf(placement) is { } row && PlayedToday(placement) >= row.LimitPerDay;

    /// <summary>
    /// Shows a video. The callback hears exactly once whether the player saw it to the end, also when none can be shown; it
    /// pays what the video earns.
    /// </summary>
    public void PlayRV(string placement, Action<bool> callback)
    {
        AudioManager.Instance.PauseAllMusic();
        RewardedVideoController.Show(isSeen =>
        {
            AudioManager.Instance.ResumeAllMusic();
            if (isSeen)
                Record(placement);
            callback(isSeen);
        });
    }

    /// <summary>Whether a film may come by itself. None does: the village interrupts nobody.</summary>
    public bool CanPlayInterstitial(string placement) => false;

    /// <summary>Shows a film that nobody asked for. There is none, and whoever waits goes on.</summary>
    public void PlayInterstital(string placement, Action<bool>? callback = null) => callback?.Invoke(false);

    static RVAd? RowOf(string placement) => AdConfigHandle.Instance.GetRvAd(UserGroupManager.Instance.SubUserGroup, placement);

    static int PlayedToday(string placement) =>
        Records.GetValueOrDefault(placement) is { } record && CommonUtils.IsSameDayWithToday(record.LastPlayTime) ? record.PlayCount : 0;

    static bool IsFailedByRVCDOK(string placement) =>
        RowOf(placement) is { } row && Records.GetValueOrDefault(placement) is { } record
        && Math.Abs(CommonUtils.GetTimeStamp() - record.LastPlayTime) < row.ShowInterval * 1000L;

    static void Record(string placement)
    {
        var count = PlayedToday(placement);
        var record = Records.GetOrAdd(placement);
        record.PlayCount = count + 1;
        record.LastPlayTime = CommonUtils.GetTimeStamp();
    }
}
