namespace TMatch;

/// <summary>A row of the shop. What was bought with it flies from it to where it is counted.</summary>
public abstract class ShopItemView : UIView
{
    readonly EventListeners events = new(EventDispatcher.Instance);
    [ComponentBinder("Icon")] Image icon = null!;
    [ComponentBinder("BuyButton")] SceneObject buyButton = null!;

    public Shop Product { get; private set; } = null!;

    protected sealed override bool IsChildView => true;

    /// <summary>From where each of the goods flies, in their order.</summary>
    protected abstract IReadOnlyList<SceneObject> Goods { get; }

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        Product = ((ShopItemViewParam)param!).Product;
        events.Add<IAPSuccessEvent>(OnIAPSuccessEvent);
        icon.Sprite = CommonUtils.GetTMatchSprite(Product.icon);
        buyButton.Find("Text")!.Get<Label>()!.Text = StoreModel.Instance.GetPrice(Product.id);
        Refresh(CommonUtils.GetItemIds(Product), CommonUtils.GetItemCounts(Product));
    }

    protected override void OnViewDestroy()
    {
        events.Clear();
        base.OnViewDestroy();
    }

    protected abstract void Refresh(IReadOnlyList<int> ids, IReadOnlyList<int> counts);

    [ComponentBinder("BuyButton")]
    internal void BuyOnClick() => TMatchModel.Instance.Purchase(Product.id, this);

    void OnIAPSuccessEvent(IAPSuccessEvent evt)
    {
        if (evt.userData == this)
            FlyGoods();
        Object.ActiveSelf = TMatchModel.Instance.IAP.IsForSale(Product);
    }

    void FlyGoods()
    {
        var (ids, counts) = (CommonUtils.GetItemIds(Product), CommonUtils.GetItemCounts(Product));
        for (var i = 0; i < Math.Min(ids.Count, Goods.Count); i++)
            FlySystem.Instance.FlyItem(ids[i], counts[i], Goods[i].Position, FlySystem.Instance.GetShopTargetTransform(ids[i]));
    }
}
