/// <summary>The packs of a day: others come at midnight, dearer or cheaper ones, as the player buys.</summary>
public class DailyPackModel : Singleton<DailyPackModel>
{
    public StorageDailyPack packData => Saved.Home.DailyBundleData;

    static AdConfigHandle Tables => AdConfigHandle.Instance;
    static Common? Mine => Tables.GetCommon();
    static long Now => Time.DeviceMilliseconds / 1000;

    bool IsOfToday => packData.StartTime > 0 && Utils.IsSameDay(packData.StartTime, Now);

    public bool IsOpen() => IsHaveConifg() && !IsFinish() && packData.StartTime > 0;
    public bool IsHaveConifg() => Mine is { DailyPackContain: >= 0 } && packData.PackInfo.Count > 0;

    /// <summary>Nothing is left of today's packs.</summary>
    public bool IsFinish() => packData.IsFinish;
    public bool IsCanBuyItem(int shopID) => !packData.GotShopItem.Contains(shopID);

    public bool IsCanRefreshPack() =>
        Mine is { DailyPackContain: >= 0 }
            && UnlockManager.IsOpen(UnlockManager.MergeUnlockType.DailyPack)
            && (!IsOfToday || packData.PackInfo.Count == 0);

    /// <summary>Lays out the packs of a new day. Whoever shows them may call it at any time.</summary>
    public void RefreshPack()
    {
        if (!IsCanRefreshPack() || Tables.GetDailyPackPrice() is not { Groupid.Length: > 0 } prices)
            return;
        // A day counts once, also when there was nothing to lay out.
        if (!IsOfToday)
            PriceLevel.Next(packData, Tables.GetDailyPackPriceRules(), prices.Groupid.Length, prices.Start_price);
        LayOut(prices.Groupid[Math.Min(packData.CurrentPrice, prices.Groupid.Length - 1)]);
    }

    /// <summary>Seconds until the next packs come; 0 while none are on sale.</summary>
    public long GetPackCoolTime() => IsOpen() ? CommonUtils.GetMidnight(Time.DeviceMilliseconds, 1) / 1000 - Now : 0;

    /// <summary>How often they came up by themselves today.</summary>
    public int GetPopTimes()
    {
        if (!Utils.IsSameDay(packData.LastPopUpTime / 1000, Now))
            packData.PopTimes = 0;
        return packData.PopTimes;
    }

    public void RecordOpenState()
    {
        (packData.PopTimes, packData.LastPopUpTime) = (GetPopTimes() + 1, Time.DeviceMilliseconds);
        EventDispatcher.Instance.DispatchEvent(EventEnum.Daily_Pack_Begin);
    }

    /// <summary>Gives a pack that was paid. One that was of yesterday by then holds what its row always holds.</summary>
    public bool PurchaseSuccess(TableShop row)
    {
        var pack = packData.PackInfo.FirstOrDefault(pack => pack.Shopid == row.id);
        var (ids, counts) = pack != null ? (pack.Id, pack.Count) : Tables.GetDailyPackInfoByShopID(row.id) is { } info ? (info.Contain, info.Contain_num) : ((IReadOnlyList<int>)[], (IReadOnlyList<int>)[]);
        if (!StoreModel.Instance.GiveGoods(ids, counts, new(ItemChangeReason.DailyDeals), MergeEventType.MergeChangeReasonDailyDeals))
            return false;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventDailyDealsSuccess, StoreModel.Instance.openSrc);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventPackBuySuccess, StoreModel.Instance.openSrc, $"{TaskModuleManager.Instance.GetCurMaxTaskID()}", "Daily");
        if (pack != null)
            RecordBuyItem(row.id);
        return true;
    }

    public void RecordBuyItem(int shopID)
    {
        if (IsCanBuyItem(shopID))
            packData.GotShopItem.Add(shopID);
        EventDispatcher.Instance.DispatchEvent(EventEnum.Daily_Pack_REFRESH);
        if (packData.GotShopItem.Count < packData.PackInfo.Count)
            return;
        packData.IsFinish = true;
        EventDispatcher.Instance.DispatchEvent(EventEnum.Daily_Pack_Finish);
    }

    /// <summary>Today's packs as the shop shows them.</summary>
    public IEnumerable<IStorePack> Offers()
    {
        RefreshPack();
        return packData.PackInfo.Select(static pack => new Offer(pack));
    }

    internal void LayOut(int group)
    {
        packData.PackInfo.Clear();
        packData.GotShopItem.Clear();
        if (Tables.GetDailyPack(group) is { } set)
            foreach (var (shop, id) in set.Shopid.Zip(set.Contain))
                if (Tables.GetDailyPackInfoById(id) is { } info)
                    Add(set.Id, shop, info);
        (packData.StartTime, packData.IsFinish) = (Now, false);
        EventDispatcher.Instance.DispatchEventImmediately(EventEnum.Daily_Pack_Time_REFRESH);
    }

    void Add(int set, int shop, DailyPackInfo info)
    {
        var pack = new StorageDailyPackItem { Shopid = shop, PackId = set, PackInfoId = info.Id };
        packData.PackInfo.Add(pack);
        pack.Id.AddRange(info.Contain);
        pack.Count.AddRange(info.Contain_num);
    }

    /// <summary>One of today's packs.</summary>
    sealed class Offer(StorageDailyPackItem pack) : IStorePack
    {
        public int ShopId => pack.Shopid;
        public IReadOnlyList<int> Ids => pack.Id;
        public IReadOnlyList<int> Counts => pack.Count;
        public bool CanShowInStore() => Instance.IsOpen() && Instance.IsCanBuyItem(pack.Shopid) && Instance.packData.PackInfo.Contains(pack);
        public string GetActiveTime() => CommonUtils.FormatLongToTimeStr(Instance.GetPackCoolTime() * 1000);

        /// <summary>The shop's row sells other packs to other players, so each pack brings its name.</summary>
        public void Dress(SceneObject cell)
        {
            var info = Tables.GetDailyPackInfoById(pack.PackInfoId);
            if (info != null)
                cell.Find("TitleText")!.Get<LocalizeText>()!.SetTerm(info.Name);
            cell.Find("BestTag")!.ActiveSelf = info?.IsBest == true;
        }
    }
}
