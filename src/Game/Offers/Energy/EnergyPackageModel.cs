/// <summary>
/// A pack with energy for players who have paid before. It is offered for a while, some times a day; then it rests, and longer after
/// a purchase.
/// </summary>
public class EnergyPackageModel : Manager<EnergyPackageModel>, IStorePack
{
    const long Minute = 60_000;

    public StorageEnergyPackage StorageEnergyPackage => Saved.Home.EnergyPackage;
    public TableEnergyPackage? EnergyPackageConfig => GlobalConfigManager.Instance.GetEnergyPackage();

    int IStorePack.ShopId => EnergyPackageConfig?.id ?? 0;
    IReadOnlyList<int> IStorePack.Ids => EnergyPackageConfig?.itemId ?? [];
    IReadOnlyList<int> IStorePack.Counts => EnergyPackageConfig?.ItemNum ?? [];

    static long Now => (long)APIManager.Instance.GetServerTime();

    /// <summary>Milliseconds since it was last offered. What lies ahead is from another clock, and as long ago as it is far.</summary>
    long SinceBegin => Math.Abs(Now - StorageEnergyPackage.LastInCdTime);

    /// <summary>Opens the pack if it is time for it, and answers whether it did.</summary>
    public bool CanShow()
    {
        if (EnergyPackageConfig is not { } row || Saved.Common.LastRevenueTime == 0)
            return false;
        var record = StorageEnergyPackage;
        if (record.IsPurchase || record.PopTimes >= row.dayPop)
        {
            if (SinceBegin < (record.IsPurchase ? row.payCd : row.longCd) * Minute)
                return false;
            (record.PopTimes, record.IsPurchase) = (0, false);
        }
        else
        {
            if (!CommonUtils.IsSameDayWithToday(record.LastInCdTime))
                record.PopTimes = 0;
            if (GetPackageLeftTime() > 0)
            {
                Open(record.OnPackPopTimes + 1);
                return true;
            }
            if (record.LastInCdTime != 0 && SinceBegin < row.shortCd * Minute)
                return false;
        }
        (record.LastInCdTime, record.PopTimes) = (Now, record.PopTimes + 1);
        Open(1);
        Report(GameEventType.GameEventEnergyPackageFirstPopRound, record.PopTimes);
        return true;
    }

    /// <summary>Milliseconds for which the pack is still on offer.</summary>
    public long GetPackageLeftTime() => Math.Max(0, (EnergyPackageConfig?.packageCD ?? 0) * Minute - SinceBegin);

    public string GetActiveTime() => CommonUtils.FormatLongToTimeStr(GetPackageLeftTime());

    public bool CanShowInStore() => GetPackageLeftTime() > 0 && !StorageEnergyPackage.IsPurchase;

    /// <summary>Gives the pack that was paid.</summary>
    public bool PurchaseSuccess(TableShop shopConfig)
    {
        if (GlobalConfigManager.Instance.GetEnergyPackages().FirstOrDefault(row => row.id == shopConfig.id) is not { } row
            || !StoreModel.Instance.GiveGoods(row.itemId, row.ItemNum, new(ItemChangeReason.EnergyPackageBuy), MergeEventType.MergeItemChangeIapBundle))
            return false;
        StorageEnergyPackage.IsPurchase = true;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventEnergyPackageSuccess);
        UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupEnergyBuy)?.AnimCloseWindow();
        return true;
    }

    void Open(int times)
    {
        StorageEnergyPackage.OnPackPopTimes = times;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupEnergyBuy);
        Report(GameEventType.GameEventEnergyPackageFirstPopTimes, times);
    }

    static void Report(GameEventType type, int count) => GameBIManager.Instance.SendGameEvent(type, count.ToString(CultureInfo.InvariantCulture));
}
