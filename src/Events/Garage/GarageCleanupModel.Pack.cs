using static StoreModel;

/// <summary>The helping box, which the shop sells while there is something to tidy.</summary>
public partial class GarageCleanupModel
{
    int IStorePack.ShopId => ShopRow?.id ?? 0;
    int? IStorePack.Left => MostPacks - Record.PackBuyCount;
    GameEventType? IStorePack.ShownEvent => GameEventType.GameEventFishBoostsExpose;
    GameEventType? IStorePack.PurchaseEvent => GameEventType.GameEventFishBoostsPurchase;
    IReadOnlyList<int> IStorePack.Ids => Bundle?.bundleItemList ?? [];
    IReadOnlyList<int> IStorePack.Counts => Bundle?.bundleItemCountList ?? [];

    static TableShop? ShopRow => GlobalConfigManager.Instance.GetTableShopByType((int)eProductType.GarageCleanBundle).FirstOrDefault();
    static TableBundle? Bundle => ShopRow is { } row ? GlobalConfigManager.Instance.GetTableBundleByShopID(row.id) : null;

    public bool CanShowInStore() => IsOpened() && Record.PackBuyCount < MostPacks && ShopRow != null;

    string IStorePack.GetActiveTime() => GetActivityLeftTimeString();

    /// <summary>Gives a box, and counts it.</summary>
    public bool BuyCleanupPack(TableShop row)
    {
        if (!StoreModel.Instance.GiveBundle(row, new(ItemChangeReason.Iap), MergeEventType.MergeChangeReasonFishBoosts))
            return false;
        if (PaidRun is { } run)
            run.PackBuyCount++;
        EventDispatcher.Instance.DispatchEvent(EventEnum.GARAGE_CLEANUP_PURCHASE_REFRESH);
        return true;
    }
}
