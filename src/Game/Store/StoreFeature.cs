/// <summary>The shop.</summary>
public sealed class StoreFeature : Feature
{
    public override IEnumerable<(string Template, int Count)> Pools =>
    [
        (ObjectPoolName.ShopItemNomalPath, 6),
        (ObjectPoolName.ShopItemExchangePath, 6),
        (ObjectPoolName.ShopItemDailyPath, 6),
        (ObjectPoolName.ShopItemFlashPath, 6),
        (ObjectPoolName.ShopItemBundleNomalPath, 6),
        (ObjectPoolName.TaskAssistBundlePath, 2),
    ];

    public override IEnumerable<string> Templates => [UIRoot.PathOf(UINameConst.UIStore), ObjectPoolName.GameGiftTitlePath];

    public override bool IsSeenSoon => false;

    /// <summary>
    /// ForRewards refuses a paid row whose kind has no delivery, so the packs' delivery stands
    /// ahead of the opening of the till.
    /// </summary>
    public override IEnumerable<Action> Loads =>
    [
        () => StoreModel.Instance.AddDelivery(StoreModel.eProductType.TaskAssistBundle, TaskAssistPackModel.Instance.PurchaseSuccess),
        () => StoreModel.Instance.ShowInStore(ObjectPoolName.TaskAssistBundlePath, ShowArea.task_assist, 20, TaskAssistPackModel.Instance.Offers),
        OpenTill,
    ];

    /// <summary>Opens the store of the platform with all that the shop sells for money.</summary>
    static void OpenTill()
    {
        // Rows without a product id are left out. A lookup gives an empty group for a purchase
        // type that no row has, so the indexing below cannot fail.
        var products = GlobalConfigManager.Instance.GetTableShop().Where(row => row.product_id != "").ToLookup(row => row.purchaseType, row => row.product_id);
        if (SDK.GetInstance().iapManager is not { } till)
            return;
        // Set before Init, so that the question to the player is in place when the products are
        // handed over.
        till.Store.Till = UIPlayMoneyController.Ask;
        // Types 0 and 1 each get a list; rows of types 2 and 3, say, would share the third.
        till.Init([.. products[0]], [.. products[1]], [.. products.Where(kind => kind.Key is not (0 or 1)).SelectMany(kind => kind)]);
    }
}
