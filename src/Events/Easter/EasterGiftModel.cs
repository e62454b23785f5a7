/// <summary>Parcels that are sold beside the egg table, each once. A table of their own says what is in them.</summary>
public class EasterGiftModel : TimedEvent<EasterGiftModel, StorageEasterStorePack>
{
    public IReadOnlyList<EasterBundle> Parcels => Config.GetConfig<EasterBundle>();

    public override UnlockRule Unlock { get; } = new("easter_unlock", UnlockRule.Measure.Orders);
    protected override EventConfigManager Config => EasterGiftConfigManager.Instance;
    protected override StorageDictionary<string, StorageEasterStorePack> Records => Saved.Home.EasterStorePack;

    /// <summary>Runs until all parcels are sold. Thanks for a purchase come first.</summary>
    public override bool IsOpened(bool hasLog = false) => base.IsOpened(hasLog) && !PayRebateLocalModel.Instance.IsOpened() && !Record.IsFinish;

    public bool IsCanBuyItem(int shopId) => !Record.GotShopItem.Contains(shopId);

    /// <summary>A parcel that this run does not know may be one of the game's own. If nobody knows it, the payment stays open.</summary>
    public bool PurchaseSuccess(TableShop row)
    {
        if ((Find(Parcels) ?? Find(EasterGiftConfigManager.Instance.ShippedTables?.Rows<EasterBundle>() ?? [])) is not { } parcel)
        {
            Log.Error($"No parcel of the egg table belongs to the shop row {row.id}.");
            return false;
        }
        if (!StoreModel.Instance.GiveGoods(parcel.BundleItemList, parcel.BundleItemCountList, new(ItemChangeReason.EasterPackageGet), MergeEventType.MergeChangeReasonEasterPackageGet))
            return false;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventEasterPackageBuySuccess);
        if (PaidRun is { } run)
            RecordBuyItem(run, row.id);
        return true;

        EasterBundle? Find(IEnumerable<EasterBundle> parcels) => parcels.FirstOrDefault(parcel => parcel.ShopItemId == row.id);
    }

    void RecordBuyItem(StorageEasterStorePack run, int shopId)
    {
        if (!run.GotShopItem.Contains(shopId))
            run.GotShopItem.Add(shopId);
        if (Parcels.All(parcel => run.GotShopItem.Contains(parcel.ShopItemId)))
            run.IsFinish = true;
    }
}
