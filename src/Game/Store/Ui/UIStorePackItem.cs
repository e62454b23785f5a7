/// <summary>A pack in the shop, with all that is in it. It goes when its time is up or when it is sold out.</summary>
public class UIStorePackItem : UIStoreBaseItem
{
    readonly EventListeners events = new();
    Label price = null!;
    LocalizeText title = null!, left = null!;
    Label time = null!;
    SceneObject wares = null!;
    IStorePack? pack;

    protected override SceneObject BuyButton => Part("BuyButton");

    /// <summary>Shows an offer from now on.</summary>
    public void Show(IStorePack offer, string src)
    {
        pack = offer;
        Init(GlobalConfigManager.Instance.GetTableShopByID(offer.ShopId), src);
        if (Cfg?.id != offer.ShopId)
            Log.Error($"shopConfig is Null {offer.ShopId}");
        Repeat(nameof(RefreshTime), 0, 1, RefreshTime);
        if (offer.ShownEvent is { } told)
            GameBIManager.Instance.SendGameEvent(told);
    }

    public override void Refresh()
    {
        if (pack == null || Cfg is not { } row)
            return;
        price.Text = StoreModel.Instance.GetPrice(row.id);
        title.SetTerm(row.name);
        left.Object.ActiveSelf = pack.Left != null;
        left.SetTerm("UI_info_text11", pack.Left);
        wares.ShowWares(pack.Ids, pack.Counts);
        pack.Dress(Object);
    }

    protected override void PrivateAwake()
    {
        (price, title, left) = (Part<Label>("BuyButton/Text"), Part<LocalizeText>("TitleText"), Part<LocalizeText>("TipGroup/Text"));
        (time, wares) = (Part<Label>("TimeGroup/TimeText"), Part("RewardGroup"));
        events.Add<ItemPaid>(_ =>
        {
            if (!Object.IsActive)
                return;
            RefreshTime();
            Refresh();
        });
    }

    protected override void Destroyed() => events.Clear();

    protected override void OnClickBuy()
    {
        if (Cfg is not { } row || pack == null)
            return;
        Report(GameEventType.GameEventStoreBuy, "bundle", "iap", row.price, pack.PackId);
        if (pack.PurchaseEvent is { } told)
            GameBIManager.Instance.SendGameEvent(told, "shop");
        StoreModel.Instance.nowItemPos = Object.Position;
        StoreModel.Instance.Purchase(row.id, OpenSrc);
    }

    void RefreshTime()
    {
        if (pack == null)
            return;
        time.Text = pack.GetActiveTime();
        time.Object.Parent!.ActiveSelf = time.Text != "";
        // The clock also ticks while the cell waits for another pack, so it may hide the cell but never show it.
        if (!pack.CanShowInStore())
            Object.ActiveSelf = false;
    }
}
