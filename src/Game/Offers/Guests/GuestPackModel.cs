/// <summary>
/// What a guest of the village sells. The offer comes with what the guest is here for, such as an order, lasts a week at most and
/// can be bought once. It stands in the shop after the player has seen it.
/// </summary>
public abstract class GuestPackModel<T> : Singleton<T>, IStorePack where T : GuestPackModel<T>, new()
{
    const int Days = 7, PopUps = 8;

    /// <summary>The window that offers it.</summary>
    protected abstract string Window { get; }

    /// <summary>Keeps it to one visit a day.</summary>
    protected abstract string Cooling { get; }
    protected abstract MergeEventType Told { get; }
    protected abstract ItemChangeReason Reason { get; }

    public abstract IGuestPack Record { get; }
    public abstract int ShopId { get; }
    public abstract GameEventType? PurchaseEvent { get; }

    /// <summary>Whether the guest's order lies on the table.</summary>
    protected abstract bool IsHere { get; }

    /// <summary>When the guest leaves, in the server's milliseconds; 0 before the first visit.</summary>
    protected virtual long End => Record.FinishTime;

    public TableBundle? BundleData => GlobalConfigManager.Instance.GetTableBundleByShopID(ShopId);
    IReadOnlyList<int> IStorePack.Ids => BundleData?.bundleItemList ?? [];
    IReadOnlyList<int> IStorePack.Counts => BundleData?.bundleItemCountList ?? [];

    static long Now => (long)APIManager.Instance.GetServerTime();

    public bool IsActiveTimeEnd() => End > 0 && End < Now;
    public bool CanShowInStore() => CanSell && Record.LastPopUpTime > 0;
    public string GetActiveTime() => End < Now ? "00:00" : CommonUtils.FormatLongToTimeStr(End - Now);

    /// <summary>The guest is here, and the player could buy it now.</summary>
    public bool CanSell => IsHere && !Record.IsFinish && !IsActiveTimeEnd();

    /// <summary>Opens the window once a day, while the guest has something to sell. The first time begins the week.</summary>
    public bool CanShow()
    {
        if (!CanSell || Record.PopTimes >= PopUps || CoolingTimeManager.Instance.IsCooling(CoolingTimeManager.CDType.OtherDay, Cooling))
            return false;
        Record.PopTimes++;
        if (Record.FinishTime == 0)
            Record.FinishTime = CommonUtils.GetTomorrow(Now, Days);
        CoolingTimeManager.Instance.UpdateCoolTime(CoolingTimeManager.CDType.OtherDay, Cooling, Time.DeviceMilliseconds);
        UIManager.Instance.OpenHomeWindow(Window);
        return true;
    }

    /// <summary>The player has seen the offer; from now on it stands in the shop. True the first time.</summary>
    public virtual bool PutIntoStore()
    {
        var isFirst = Record.LastPopUpTime == 0;
        if (isFirst)
            Record.LastPopUpTime = Now;
        return isFirst;
    }

    public bool PurchaseSuccess(TableShop row)
    {
        if (!StoreModel.Instance.GiveBundle(row, new(Reason), Told))
            return false;
        (Record.IsFinish, Record.LastPopUpTime) = (true, Now);
        UIManager.Instance.GetOpenedWindowByPath(Window)?.AnimCloseWindow();
        return true;
    }
}

/// <summary>The seal has a pond in mind.</summary>
public class SealPackModel : GuestPackModel<SealPackModel>
{
    protected override string Window => UINameConst.UISealPack;
    protected override string Cooling => "sealPack";
    protected override MergeEventType Told => MergeEventType.MergeChangeReasonSealBuildingBuy;
    protected override ItemChangeReason Reason => ItemChangeReason.Iap;
    protected override bool IsHere => TaskModuleManager.Instance.IsSealActiveTask() && !TaskModuleManager.Instance.IsFinishSealTask();

    public override IGuestPack Record => Saved.Home.SealPack;
    public override int ShopId => 5001;
    public override GameEventType? PurchaseEvent => GameEventType.GameEventSealPackagePurchase;
}

/// <summary>The dolphin jumps on request.</summary>
public class DolphinPackModel : GuestPackModel<DolphinPackModel>
{
    protected override string Window => UINameConst.UIDolphinPack;
    protected override string Cooling => "DolphinPack";
    protected override MergeEventType Told => MergeEventType.MergeChangeReasonDolphinPackage;
    protected override ItemChangeReason Reason => ItemChangeReason.DolphinPackage;
    protected override bool IsHere => TaskModuleManager.Instance.IsDolphinActiveTask() && !TaskModuleManager.Instance.IsFinishDolphinTask();

    public override IGuestPack Record => Saved.Home.DolphinPack;
    public override int ShopId => 5011;
    public override GameEventType? PurchaseEvent => GameEventType.GameEventDolphinPackagePurchase;
}
