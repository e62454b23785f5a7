namespace TMatch;

/// <summary>Selling.</summary>
public sealed partial class TMatchModel
{
    const int Bought = 1;

    public IAPModel IAP { get; } = new();

    /// <summary>Begins to buy something.</summary>
    /// <param name="sender">What sells it. The goods fly from there.</param>
    public void Purchase(int id, UIView? sender = null)
    {
        if (APIManager.Instance.HasNetwork)
            StoreModel.Instance.Purchase(id, param1: sender);
        else
            global::CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_store_common_offlineerr_text", HasCloseButton = false });
    }

    /// <summary>Gives what was paid, also above the most that there can be. False for what the tables do not know: the payment stays open.</summary>
    public bool OnPurchase(TableShop tableShop)
    {
        if (IAPModel.ProductOf(tableShop.id) is not { } product || CommonUtils.GetShopConfig(product) is not { } config)
        {
            Log.Error($"Nobody knows what belongs to the ferry's product {tableShop.id}.");
            return false;
        }
        IAP.AddPurchasedTimes(product.id, 1);
        foreach (var (id, count) in config.itemId.Zip(config.itemCnt))
            ItemModel.Instance.Add(id, count, new(ItemChangeReason.Iap), dispatchEvent: true, Bought, isPaid: true);
        // The last one that sold something may have sold another product.
        if (StoreModel.Instance.purchaseParam1 is ShopItemView seller && seller.Exists() && seller.Product.id == product.id)
            EventDispatcher.Instance.DispatchEvent(new IAPSuccessEvent(product, seller));
        else
        {
            // No window is there that sold it. So this shows the player what he gets, and tells those that count sales.
            foreach (var (id, count) in config.itemId.Zip(config.itemCnt))
                FlySystem.Instance.FlyItem(id, count, default, to: null);
            EventDispatcher.Instance.DispatchEvent(new IAPSuccessEvent(product, null));
            IAPChecker.UIMainController.Open(new(IAPChecker.UIType.Item) { ItemIds = config.itemId, ItemCounts = config.itemCnt, Show = ShowThing });
        }
        return true;
    }

    static void ShowThing(SceneObject cell, int id, int count)
    {
        cell.Find("Icon")!.Get<Image>()!.Sprite = ItemModel.Instance.GetItemSprite(id, isSmall: true);
        cell.Find("Text")!.Get<Label>()!.Text = CommonUtils.GetItemText(id, count);
        cell.Find("HelpButton")!.ActiveSelf = false;
    }
}
