/// <summary>Coins or energy for gems or coins, a few times a day.</summary>
public class UIStoreExchangeItem : UIStoreBaseItem
{
    Image icon = null!;
    Label content = null!, left = null!;
    GoodsPrice price = null!;
    /// <summary>
    /// Null when no daily offer names this row: the price is then the row's own in gems, and there
    /// is no limit. Refresh looks it up anew, and Currency and Price read it.
    /// </summary>
    DailyShop? daily;

    protected override SceneObject BuyButton => Part("ButtonBuy");

    UserData.ResourceId Currency => daily is { Price: [2, ..] } ? UserData.ResourceId.Coin : UserData.ResourceId.Diamond;
    /// <summary>
    /// An offer priced [2, 50] whose earlier purchases today added 10 costs 60 coins. The added
    /// part falls back to 0 on another day.
    /// </summary>
    int Price => daily == null ? Cfg!.diamondPrice : daily.Price[1] + StoreModel.Instance.GetStorageItem(ID).PriceAdd;

    public override void Refresh()
    {
        if (Cfg is not { } row)
            return;
        daily = AdConfigHandle.Instance.GetDailyShops().FirstOrDefault(offer => offer.ShopItemId == row.id);
        icon.Sprite = UserData.GetResourceIcon(row.image);
        content.Text = Utils.FormatCount(row.amount);
        // A row without an offer counts as never running out. The number shown stops at 0 even if
        // the offer's amount is below what was already bought.
        var today = daily == null ? int.MaxValue : daily.Amount - StoreModel.Instance.GetTodayBuyCount(ID);
        left.Text = daily == null ? "" : LocalizationManager.Instance.GetLocalizedStringWithFormats("UI_info_text11", Math.Max(0, today));
        if (today > 0)
            price.Show(Currency, Price);
        else
            price.ShowSoldOut();
    }

    protected override void PrivateAwake() =>
        (icon, content, left, price) = (Part<Image>("Icon"), Part<Label>("ContentText"), Part<Label>("NumberText"), new(BuyButton));

    protected override void OnClickBuy()
    {
        // Taken before the purchase is counted, because AddItemCount raises Price; the last report
        // must still name what was paid.
        var (row, currency, cost) = (Cfg!, Currency, Price);
        var word = currency == UserData.ResourceId.Coin ? "coin" : "diamond";
        Report(GameEventType.GameEventStoreBuy, $"{ID}", word, cost);
        if (!GoodsPrice.Pay(currency, cost, ItemChangeReason.ShopBuyEnergy))
        {
            if (currency == UserData.ResourceId.Diamond)
                GameBIManager.Instance.SendGameEvent(GameEventType.GameEventStoreLackDiamondPop);
            return;
        }
        // Reached only once the payment went through, so a refused one uses up none of the day's
        // purchases.
        if (daily != null)
            StoreModel.Instance.AddItemCount(ID, daily);
        var good = row.area == (int)ShowArea.coin_shop ? UserData.ResourceId.Coin : UserData.ResourceId.Energy;
        StoreModel.Instance.GiveResource(good, row.amount, new(ItemChangeReason.ShopBuyEnergy), Object.Position);
        Report(GameEventType.GameEventStoreBuySuccess, $"{ID}", word, cost);
        // Shows the raised price and the smaller number left, or that it is sold out.
        Refresh();
    }
}
