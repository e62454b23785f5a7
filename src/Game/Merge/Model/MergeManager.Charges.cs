/// <summary>
/// How often a producer can drop. One kind has rounds of so many outputs and rests after each; another keeps charges that come
/// back over time; a third drops by itself.
/// </summary>
public partial class MergeManager
{
    /// <summary>Outputs left now. A round whose rest is over begins anew first.</summary>
    public int GetLeftProductCount(int index)
    {
        if (GetBoardItem(index) is not { } item || Tables.GetItemConfig(item.Id) is not { } config)
            return 0;
        ResetProductCount(item, config);
        return LeftOf(item, config);
    }

    public int GetLeftProductCountInBag(int slot) =>
        slot >= 0 && slot < GetBagCount() && Tables.GetItemConfig(GetBagItem(slot).Id) is { } config ? LeftOf(GetBagItem(slot), config) : 0;

    public void SetProductCount(int index, int count)
    {
        if (GetBoardItem(index) is { } item)
            item.ProductCount = count;
    }

    /// <summary>Gives a producer the charges that came back since it was last looked at.</summary>
    public void RefreshMaxStoreCount(int index)
    {
        if (GetBoardItem(index) is { Id: > 0 } item && Tables.GetItemConfig(item.Id) is { } config)
            RefreshMaxStoreCount(item, config);
    }

    /// <summary>Called before each output: a full store begins to refill with the first one taken from it.</summary>
    public void RefreshInCdTime(int index)
    {
        if (GetBoardItem(index) is { } item && !IsInStoreCd(item))
            item.InCdTime = Now;
    }

    public static bool IsInStoreCd(StorageMergeItem item) => Tables.GetItemConfig(item.Id) is { } config && item.StoreMax < GetMaxOutputAmount(config);

    /// <summary>Seconds until a producer has charges again.</summary>
    public static int GetProductCdTime(TableMergeItem config, StorageMergeItem item)
    {
        if (config.big_smale_cd is not { Length: > 0 } steps)
            return (int)MathF.Ceiling(config.cd_time * 60);
        if (item.BsRefreshTime == 0)
            item.BsRefreshTime = NowMilliseconds;
        return steps[item.BsIndex % steps.Length] * 60;
    }

    /// <summary>Goes to the next of the changing cool-downs; each day begins with the first.</summary>
    public static void ResumeBuildCD(StorageMergeItem item)
    {
        item.BsIndex++;
        if (CommonUtils.IsSameDayWithToday((long)item.BsRefreshTime))
            return;
        item.BsIndex = 0;
        item.BsRefreshTime = NowMilliseconds;
    }

    public int GetLeftProductTime(int index) => GetLeftProductTime(index, out _);

    /// <summary>Seconds until an energy producer without charges has some again, and which part of the wait is over.</summary>
    public int GetLeftProductTime(int index, out float progress)
    {
        progress = 0;
        if (GetBoardItem(index) is not { } item || Tables.GetItemConfig(item.Id) is not { } config
            || !Rules.IsEnergyProductItem(config)
            || GetLeftProductCount(index) > 0
            || Rules.IsDeathBoxItem(config, item))
            return 0;
        if (item.IsPause)
            return IsActivationFrozen(item, config) ? 0 : item.PauseCDTime;
        var wait = GetProductCdTime(config, item);
        var elapsed = SecondsSince(RefillStart(item, config));
        progress = wait > 0 ? (float)elapsed / wait : 1;
        return (int)Math.Clamp(wait - elapsed, 0, int.MaxValue);
    }

    /// <summary>Seconds until the first producer of a line on the board has charges again.</summary>
    public int GetProductCdByLine(int line)
    {
        for (var i = 0; i < storageBoard.Items.Count; i++)
            if (IsOfLine(storageBoard.Items[i], line))
                return GetLeftProductTime(i);
        return 0;
    }

    /// <summary>Seconds between two outputs of a producer that drops by itself.</summary>
    public static int GetTimeProductCdTime(TableMergeItem config)
    {
        var wait = config.timeOutput_cost is [_, var seconds, ..] ? seconds : 0;
        return MasterCardModel.Instance.IsBuyMasterCard ? (100 - MasterCardModel.Instance.GetReduceCDPre()) * wait / 100 : wait;
    }

    /// <summary>Seconds until a producer drops by itself, and which part of the wait is over.</summary>
    public int GetTimeProductCd(int index, out float progress)
    {
        progress = 0;
        if (GetBoardItem(index) is not { Id: > 0 } item || Tables.GetItemConfig(item.Id) is not { } config || !Rules.IsTimeProductItem(config))
            return 0;
        item.TimProductTime = Math.Min(item.TimProductTime, Now);
        var wait = GetTimeProductCdTime(config);
        var elapsed = SecondsSince(item.TimProductTime);
        progress = wait > 0 ? (float)elapsed / wait : 1;
        return (int)Math.Clamp(wait - elapsed, 0, int.MaxValue);
    }

    /// <summary>Whether the producer in a cell waits until it can give something again, and which part of the wait is over.</summary>
    public bool FindWait(int index, out float progress)
    {
        progress = 0;
        if (GetBoardItem(index) is not { } item || !IsOpen(item) || Tables.GetItemConfig(item.Id) is not { } config)
            return false;
        var isByClock = Rules.IsTimeProductItem(config);
        return (isByClock || Rules.IsCanProductItem(config))
            && (GetLeftProductTime(index, out progress) > 0 || GetLeftActiveTime(item, out progress) > 0
                || isByClock && item.ProductItems.Count == 0 && GetTimeProductCd(index, out progress) > 0);
    }

    /// <summary>Whether a producer that drops by itself still waits. What became ready meanwhile is counted first.</summary>
    public bool IsTimeProductInCD(int index)
    {
        if (GetBoardItem(index) is not { Id: > 0 } item || Tables.GetItemConfig(item.Id) is not { } config)
            return false;
        var elapsed = SecondsSince(item.TimProductTime);
        var wait = GetTimeProductCdTime(config);
        if (item.TimeProductCount < 1 && config.time_original_count > 0)
        {
            if (item.TimeStoreMax < 1)
                item.TimeStoreMax = config.time_original_count;
        }
        else if (item.TimProductTime == 0)
        {
            if (item.TimeStoreMax < 1)
                item.TimeStoreMax = GetTimeOutputAmount(config);
        }
        else if (wait > 0 && elapsed / wait is > 0 and var periods)
        {
            item.TimeStoreMax = (int)Math.Min(item.TimeStoreMax + periods * GetTimeOutputAmount(config), GetTimeMaxOutputAmount(config));
            if (config.onelife > 0 && GetTimeOutputAmount(config) * config.onelife - item.TimeProductCount is > 0 and var owed)
                item.TimeStoreMax = Math.Min(item.TimeStoreMax, owed);
        }
        return elapsed < wait;
    }

    /// <summary>Outputs that are ready to drop by themselves.</summary>
    public int GetTimeProductCount(int index) => GetBoardItem(index)?.TimeStoreMax ?? 0;

    /// <summary>Keeps an output that found no room.</summary>
    public void RecordTimeProductItem(int index, int id)
    {
        if (GetBoardItem(index) is not { } item || IsTimeProductMaxCount(index))
            return;
        item.ProductItems.Add(id);
        RecordProductInfo(index, id, RefreshItemSource.timeProduct);
    }

    /// <summary>Whether a producer keeps as many outputs as it can. Those that only newer tables know take no place.</summary>
    public bool IsTimeProductMaxCount(int index) => GetBoardItem(index) is { } item && Tables.GetItemConfig(item.Id) is { } config
        && item.ProductItems.Count(static id => Tables.GetItemConfig(id) != null) >= GetTimeMaxOutputAmount(config);

    /// <summary>The outputs that wait for room.</summary>
    public IReadOnlyList<int> GetTimeProductItems(int index) => GetBoardItem(index)?.ProductItems ?? (IReadOnlyList<int>)[];
    public void FreeTimeProductItems(int index, int id) => GetBoardItem(index)?.ProductItems.Remove(id);

    static long SecondsSince(ulong stamp) => (long)Now - (long)stamp;

    static int LeftOf(StorageMergeItem item, TableMergeItem config) =>
        Rules.IsStoreItem(config) ? item.StoreMax : GetOutputAmount(config) - Math.Max(0, item.ProductCount);

    /// <summary>The moment from which charges come back.</summary>
    static ulong RefillStart(StorageMergeItem item, TableMergeItem config) =>
        Rules.IsStoreItem(config) && !config.is_product_all_cd ? item.InCdTime : item.ProductTime;

    static void ResetProductCount(StorageMergeItem item, TableMergeItem config)
    {
        if (Rules.IsDeathProductItem(config, item, checkOut: true) || Rules.IsDeathBoxItem(config, item)
            || item.ProductCount < GetOutputAmount(config) || SecondsSince(RefillStart(item, config)) < GetProductCdTime(config, item))
            return;
        item.ProductCount = 0;
        RefreshMaxStoreCount(item, config);
    }

    static void RefreshMaxStoreCount(StorageMergeItem item, TableMergeItem config)
    {
        if (!Rules.IsStoreItem(config) || item.State != (int)MergeItemStatus.open || item.IsPause)
            return;
        var most = GetMaxOutputAmount(config);
        if (item.StoreMax >= most || config.is_product_all_cd && item.StoreMax > 0)
            return;
        var start = RefillStart(item, config);
        var wait = GetProductCdTime(config, item);
        if (start == 0 || wait == 0 || SecondsSince(start) / wait is not (> 0 and var periods))
            return;
        item.StoreMax = (int)Math.Min(Math.Max(0, item.StoreMax) + periods * GetOutputAmount(config), most);
        item.InCdTime = Now;
        ResumeBuildCD(item);
    }
}
