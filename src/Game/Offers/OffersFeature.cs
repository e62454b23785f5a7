using static StoreModel;

/// <summary>What is offered to the player beside the shop: packs, presents, the village card and the cinema.</summary>
public sealed class OffersFeature : Feature
{
    public override IEnumerable<Action> Loads => [Register, MasterCardModel.Instance.InitMasterCard, MasterCardModel.Instance.InitOpenToggle];

    /// <summary>Orders fill the piggy bank, open the cinema, and bring presents.</summary>
    public override void Listen(EventDispatcher events) => events.AddEventListener<OrderFilled>(static _ =>
    {
        DailyCompleteTaskNumManager.Instance.SaveCompleteTaskNum();
        Saved.Game.MysteryGiftCompTaskCount++;
        PigBankModel.Instance.AddCollectValue();
        DailyRVModel.Instance.LevelPassed4RVShop();
    });

    static void Register()
    {
        EnergyModel.Instance.AddedByOffer = static () => MasterCardModel.Instance.IsBuyMasterCard ? MasterCardModel.Instance.GetMaxEnergy() : 0;
        var store = StoreModel.Instance;
        store.AddDelivery(eProductType.IceBreakPack, IcebreakingPackModel.Instance.PurchaseSuccess);
        store.AddDelivery(eProductType.IceBreakPackSecond, IcebreakingPackSecondModel.Instance.PurchaseSuccess);
        store.AddDelivery(eProductType.EnergyPack, EnergyPackageModel.Instance.PurchaseSuccess);
        store.AddDelivery(eProductType.DailyPack, DailyPackModel.Instance.PurchaseSuccess);
        store.AddDelivery(eProductType.PigBank, PigBankModel.Instance.PurchaseSuccess, "PigBank");
        store.AddDelivery(eProductType.GiftBagLink, GiftBagLinkModel.Instance.PurchaseSuccess, "GiftGagLink");
        store.AddDelivery(eProductType.RvShop, DailyRVModel.Instance.PurchaseSuccess, "rvshop");
        store.AddDelivery(eProductType.MasterCard, MasterCardModel.Instance.PurchaseSuccess, "MasterCard");
        store.AddDelivery(eProductType.SealPack, SealPackModel.Instance.PurchaseSuccess, "seal", GameEventType.GameEventSealPackageSuccess);
        store.AddDelivery(eProductType.DolphinPack, DolphinPackModel.Instance.PurchaseSuccess, "dolphin", GameEventType.GameEventDolphinPackageSuccess);
        store.ShowInStore(ObjectPoolName.ShopItemPig, ShowArea.none, 20, static () => [PigBankModel.Instance]);
        store.ShowInStore(ObjectPoolName.ShopItemSeal, ShowArea.none, 30, static () => [SealPackModel.Instance]);
        store.ShowInStore(ObjectPoolName.ShopItemDolphin, ShowArea.none, 40, static () => [DolphinPackModel.Instance]);
        store.ShowInStore(ObjectPoolName.ShopItemBundleNomalPath, ShowArea.sale_of_day, 10, DailyPackModel.Instance.Offers);
        TableEntries.Instance.Add("Prefabs/Merge/MergePigBox", static () => PigBankModel.Instance.IsOpened() && PigBankModel.Instance.IsFull());
        store.AddOnGetIPARewardCallback(RecordPurchase, -1);
        store.AddOnPurchaseAniFinish(PayRebate.OnPurchaseAniFinish);
        ActivityManager.Instance.Register(PigBankModel.Instance);
        ActivityManager.Instance.Register(GiftBagLinkModel.Instance);
        ActivityManager.Instance.Register(PayRebateModel.Instance);
    }

    static void RecordPurchase(TableShop row, string transaction) => PayRebate.OnPurchase();
}
