using static CoolingTimeManager;

/// <summary>
/// The village cinema: a row of presents, each to be had for a film, for gems or coins, for money or for nothing, and only after
/// the one before. Another row comes every day.
/// </summary>
public partial class DailyRVModel : Singleton<DailyRVModel>
{
    static StorageAdData Record => Saved.Home.AdData;
    static Common? Mine => AdConfigHandle.Instance.GetCommon();
    static AdConfigHandle Tables => AdConfigHandle.Instance;

    /// <summary>The present that comes next, counted from 0.</summary>
    public int CurRvShopElementIdx => Record.CurRVShopListIndex;

    public bool IsRVShopInCd() => Record.CurRVShopListID > 0;
    public bool IsRVShopOpen() => IsRVShopInCd() && CurRvShopElementIdx < GetCurRVShopList().Count;
    public bool IsUnLock() => Mine is { RvshopOpenType: 1 } mine && ExperenceModel.Instance.GetLevel() >= mine.RvUnlock;

    /// <summary>Whether a present is the one that comes next.</summary>
    public bool IsNext(RVshopResource present) => IsRVShopOpen() && GetCurRVShopList()[CurRvShopElementIdx].Id == present.Id;

    /// <summary>Today's row.</summary>
    public IReadOnlyList<RVshopResource> GetCurRVShopList() => Tables.GetRVshopResources(Tables.GetRvShopListByID(Record.CurRVShopListID) ?? GetRvShopList());

    /// <summary>The row for the player's level and for what the player usually buys.</summary>
    public RVshopList? GetRvShopList()
    {
        if (Tables.GetRvShopPrice() is not { Groupid.Length: > 0 } prices)
            return AdConfigHandle.Rows<RVshopList>().FirstOrDefault();
        var rows = Tables.GetRvShopListByGroup(prices.Groupid[Record.CurrentPrice < prices.Groupid.Length ? Record.CurrentPrice : 0]);
        return rows.FirstOrDefault(static row => row.Level >= ExperenceModel.Instance.GetLevel()) ?? rows.LastOrDefault();
    }

    /// <summary>Opens the cinema for a player who has filled enough orders. Asked after each of them.</summary>
    public void LevelPassed4RVShop()
    {
        if (!IsRVShopInCd() && UnlockManager.IsOpen(UnlockManager.MergeUnlockType.DailyRv) && GetCurRVShopList().Count > 0)
            RefreshRVShopList();
    }

    /// <summary>Brings a new row if the player's calendar shows another day.</summary>
    public void UpdateRVShopState()
    {
        // A moment in the future is from a clock that was ahead, and counts as now.
        Record.RVShopOpenTime = Math.Min(Record.RVShopOpenTime, Time.DeviceMilliseconds);
        if (IsRVShopInCd() && !CommonUtils.IsSameDayWithToday(Record.RVShopOpenTime))
            RefreshRVShopList();
    }

    public void RefreshRVShopList()
    {
        if (Tables.GetRvShopPrice() is not { Groupid.Length: > 0 } prices)
            return;
        PriceLevel.Next(Record, Tables.GetRvShopPriceRules(), prices.Groupid.Length, prices.Start_price);
        (Record.CurRVShopListID, Record.CurRVShopListIndex, Record.RVShopOpenTime) = (GetRvShopList()?.Id ?? 0, 0, Time.DeviceMilliseconds);
        Record.CurRVShopGotRecord.Clear();
        Record.GotShopItem.Clear();
        CoolingTimeManager.Instance.RemoveCooling(CDType.LossTime, ADConstDefine.RV_TV_REWARD);
        EventDispatcher.Instance.DispatchEvent(EventEnum.M3_RV_SHOP_REFRESH);
    }

    /// <summary>
    /// Gives a present that has been paid, and moves on. Should another row have come since the player began to pay, the present
    /// is given all the same, and the new row stays where it is.
    /// </summary>
    public bool Take(RVshopResource present, ItemChangeReason reason, Action? shown = null)
    {
        if (IsNext(present))
            MoveOn();
        EventDispatcher.Instance.DispatchEvent(EventEnum.RV_SHOP_DATA_CHANGE);
        return StoreModel.Instance.GiveGoods(present.RewardID, present.Amount, new(reason) { data2 = ADConstDefine.RV_TV_REWARD, data3 = $"{present.Id}" },
            MergeEventType.MergeChangeReasonTvReward, shown);
    }

    /// <summary>Gives a present that was paid with money, whichever row it stood in.</summary>
    public bool PurchaseSuccess(TableShop row)
    {
        if (Tables.GetRVshopResourceByShopID(row.id) is not { } present)
            return false;
        if (IsNext(present))
            Record.GotShopItem.Add(CurRvShopElementIdx);
        return Take(present, ItemChangeReason.Iap, static () => EventDispatcher.Instance.DispatchEvent(EventEnum.RV_SHOP_PURCHASE));
    }

    /// <summary>Whether the cinema may open by itself now. Asking uses up the chance.</summary>
    public bool Time2PopUpRVShop()
    {
        if (!SceneFsm.mInstance.IsHome || !IsRVShopOpen()
            || CoolingTimeManager.Instance.IsCooling(CDType.LossTime, ADConstDefine.RV_TV_REWARD) || Mine is not { } mine)
            return false;
        CoolingTimeManager.Instance.UpdateCoolTime(CDType.LossTime, ADConstDefine.RV_TV_REWARD, Time.DeviceMilliseconds, mine.RvshopCD * 1000L);
        return true;
    }

    /// <summary>How long it takes until the next row comes, at the player's midnight.</summary>
    public string GetCurRVShopListRestTimeString() =>
        CommonUtils.FormatLongToTimeStr(Utils.GetTimeStamp(Time.DeviceNow.Date.AddDays(1)) - Time.DeviceMilliseconds);

    void MoveOn()
    {
        Record.CurRVShopGotRecord.Add(CurRvShopElementIdx);
        Record.CurRVShopListIndex++;
    }
}
