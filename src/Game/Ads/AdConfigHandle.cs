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
    public float PayMaxAmount => StorageManager.Instance.GetStorage<StorageHome>().PayMaxAmount;

    /// <summary>11 and 12 for one kind of device, 21 and 22 for the other; the second of each outside the US.</summary>
    public int GetPlatformGroup()
    {
        var common = StorageManager.Instance.GetStorage<StorageCommon>();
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
            DebugUtil.LogError("GetRvAd  Failed  subUserGroup={0} placeId= {1}", subUserGroup, placeId);
        return place;
    }

    public InterstitialAd? GetInterstitialAd(int subUserGroup, string placeId) => Find(GetInterstitialAds(), subUserGroup, placeId);

    /// <summary>What something costs that a video gives too.</summary>
    public ConsumeExtend? GetConsumeExtendID(int id)
    {
        if (GetCommon() == null || AdConfigExtendConfigManager.Instance.GetConfig<ConsumeExtend>() is not { } rows)
            return null;
        for (var i = 0; i < rows.Count; i++)
            if (rows[i].Id == id)
                return rows[i];
        return null;
    }

    /// <summary>What the player can buy at prices that start anew every day.</summary>
    public IEnumerable<DailyShop> GetDailyShops() =>
        AdConfigExtendConfigManager.Instance.GetConfig<DailyShop>()?.Where(row => row.RvGroup == GetCommon()?.DilayShop) ?? [];

    /// <summary>How the player's flash sales are drawn.</summary>
    public IReadOnlyList<FlashSale> GetFlashSales() => Offers<FlashSale>((row, mine) => row.GroupId == mine.FlashSale);

    /// <summary>What the boxes of the shop can hold for the player.</summary>
    public IReadOnlyList<FlashSaleBox> GetFlashSaleBoxs() => Offers<FlashSaleBox>((row, mine) => row.RvGroup == mine.FlashSaleBox);

    /// <summary>The small list of every day, for what the player has earned so far.</summary>
    public IReadOnlyList<PigSale> GetPigSale()
    {
        var rows = Offers<PigSale>((row, mine) => row.GroupId == mine.FlashSaleBox);
        var stars = rows.FirstOrDefault(row => row.StarNum > UserData.Instance.GetTotalDecoCoin())?.StarNum ?? 0;
        return [.. rows.Where(row => row.StarNum == stars)];
    }

    /// <summary>What can lie in the player's mystery gifts.</summary>
    public IReadOnlyList<MysteryGift> GetMysteryGifts() => Offers<MysteryGift>((row, mine) => row.RvGroup == mine.MysteryGift);

    /// <summary>The packs that help this player with orders.</summary>
    public IReadOnlyList<TaskAssist> GetTaskAssistPacks() => Offers<TaskAssist>((row, mine) => row.RvGroup == mine.TaskAssist);

    /// <summary>A pack that helps with an order, whoever it is offered to now.</summary>
    public TaskAssist? GetTaskAssistPackById(int id) => AdConfigExtendConfigManager.Instance.GetConfig<TaskAssist>()?.FirstOrDefault(pack => pack.Id == id);

    /// <summary>The packs of a first purchase. An offer that has begun keeps its own, whatever the player's settings say later.</summary>
    public IReadOnlyList<IceBreakPack> GetIceBreakPacks(StorageIceBreakPack offer)
    {
        var all = AdConfigExtendConfigManager.Instance.GetConfig<IceBreakPack>() ?? [];
        if (GetCommon() is { } mine && (offer.StartTime == 0 || all.All(pack => pack.RvGroup != offer.CurConfigGroup)))
            offer.CurConfigGroup = mine.PackData;
        return [.. all.Where(pack => pack.RvGroup == offer.CurConfigGroup)];
    }

    /// <summary>What a first purchase holds, whoever it is offered to now.</summary>
    public IceBreakPack? GetIceBreakPackByShopID(int shopID) =>
        AdConfigExtendConfigManager.Instance.GetConfig<IceBreakPack>()?.FirstOrDefault(pack => pack.ShopItem == shopID);

    public int GetCommonID() => GetCommon()?.Id ?? 0;

    /// <summary>A <see cref="UserTaskType"/>.</summary>
    public int GetUserTaskType() => GetCommon()?.TaskType ?? (int)UserTaskType.Free;
    public int GetRvSpeedUpFactor() => GetCommon()?.RvSpeedUpFactor ?? 1;
    public int GetDailyRewardType() => GetCommon()?.DailyRewardType ?? 0;
    public int GetLuckBalloonData() => GetCommon()?.LuckyBalloon ?? -1;
    public int GetLuckBalloonResRatio() => GetCommon()?.LuckBalloonResRatio ?? 0;
    public IReadOnlyList<int>? GetLuckBalloonResIds() => GetCommon()?.LuckBalloonResIds;
    public int GetMysteryGiftConsumeData() => GetCommon()?.MysteryGiftConsume ?? -1;
    public IReadOnlyList<int> GetDailyRankDefaultValue() => GetCommon()?.DailyRank ?? [1000, 1000, 1000, 1000];

    /// <summary>The rows of an offer that the player's settings choose; none without settings.</summary>
    IReadOnlyList<T> Offers<T>(Func<T, Common, bool> isMine) where T : TableBase =>
        GetCommon() is { } mine && AdConfigExtendConfigManager.Instance.GetConfig<T>() is { } rows ? [.. rows.Where(row => isMine(row, mine))] : [];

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
