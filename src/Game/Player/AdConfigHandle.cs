namespace Quelmar.ConfigHub.Ad;

/// <summary>Picks the rows of the ad configuration that fit the player. Without a fitting row a feature stays off.</summary>
public partial class AdConfigHandle : Singleton<AdConfigHandle>
{
    const int FirstPlatform = 10;
    const int OtherPlatform = 20;

    readonly GroupRows<Common> commons = new();
    readonly GroupRows<RVAd> rvAds = new();
    readonly GroupRows<InterstitialAd> interstitialAds = new();

    /// <summary>The dollars of the player's dearest purchase.</summary>
    public float PayMaxAmount => Saved.Home.PayMaxAmount;

    /// <summary>11 and 12 for one kind of device, 21 and 22 for the other; the second of each outside the US.</summary>
    public int GetPlatformGroup()
    {
        var common = Saved.Common;
        var isAtHome = common.Country.Equals("US", StringComparison.OrdinalIgnoreCase);
        return (common.Platform == 0 ? FirstPlatform : OtherPlatform) + (isAtHome ? 1 : 2);
    }

    public IReadOnlyList<Common>? GetAdCommons() => commons.Get();
    public IReadOnlyList<RVAd>? GetRvAds() => rvAds.Get();
    public IReadOnlyList<InterstitialAd>? GetInterstitialAds() => interstitialAds.Get();

    /// <summary>The player's settings.</summary>
    public Common? GetCommon() => GetCommon(UserGroupManager.Instance.SubUserGroup);

    /// <summary>The settings that the player would have with that <see cref="CommercialUserType"/>.</summary>
    public Common? GetCommon(int subUserGroup)
    {
        if (GetAdCommons() is not { } rows)
            return null;
        var platform = GetPlatformGroup();
        for (var i = 0; i < rows.Count; i++)
            if (rows[i].IsFor(platform, subUserGroup) && Admits(rows[i].MaxpayGroup, PayMaxAmount))
                return rows[i];
        return null;
    }

    /// <summary>What a place offers; null, with a line in the log, for one that these players do not have.</summary>
    public RVAd? GetRvAd(int subUserGroup, string placeId)
    {
        var place = Find(GetRvAds(), subUserGroup, placeId);
        if (place == null)
            Log.Error($"GetRvAd  Failed  subUserGroup={subUserGroup} placeId= {placeId}");
        return place;
    }

    public InterstitialAd? GetInterstitialAd(int subUserGroup, string placeId) => Find(GetInterstitialAds(), subUserGroup, placeId);

    public int GetCommonID() => GetCommon()?.Id ?? 0;

    /// <summary>A <see cref="UserTaskType"/>.</summary>
    public int GetUserTaskType() => GetCommon()?.TaskType ?? (int)UserTaskType.Free;
    public int GetRvSpeedUpFactor() => GetCommon()?.RvSpeedUpFactor ?? 1;
    public int GetDailyRewardType() => GetCommon()?.DailyRewardType ?? 0;
    public int GetLuckBalloonData() => GetCommon()?.LuckyBalloon ?? -1;
    public int GetLuckBalloonResRatio() => GetCommon()?.LuckBalloonResRatio ?? 0;
    public IReadOnlyList<int>? GetLuckBalloonResIds() => GetCommon()?.LuckBalloonResIds;
    public int GetMysteryGiftConsumeData() => GetCommon()?.MysteryGiftConsume ?? -1;

    T? Find<T>(IReadOnlyList<T>? rows, int subUserGroup, string placeId) where T : PlaceRow
    {
        var platform = GetPlatformGroup();
        for (var i = 0; i < rows?.Count; i++)
            if (rows[i].PlaceId == placeId && rows[i].IsFor(platform, subUserGroup))
                return rows[i];
        return null;
    }

    /// <summary>One value is a highest amount, two are a range without its end; below 0 nothing ends.</summary>
    static bool Admits(int[] range, float amount) => range switch
    {
        [] => false,
        [var most] => most < 0 || amount <= most,
        [var least, var end, ..] => amount >= least && (end < 0 || amount < end),
    };

    /// <summary>The rows of a table for the player's user group. A document of the server holds no others.</summary>
    sealed class GroupRows<T> where T : PlayerRow
    {
        IReadOnlyList<T>? table;
        int group;
        List<T> rows = [];

        public IReadOnlyList<T>? Get()
        {
            var all = AdConfigManager.Instance.GetConfig<T>(CacheOperate.None, -1);
            if (all == null || AdConfigManager.Instance.IsRemote)
                return all;
            var mine = UserGroupManager.Instance.UserGroup;
            if (all != table || mine != group)
                Choose(all, mine);
            return rows;
        }

        void Choose(IReadOnlyList<T> all, int mine) => (table, group, rows) = (all, mine, [.. all.Where(row => row.UserGroup.Contains(mine))]);
    }
}
